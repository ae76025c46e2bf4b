/** Icons of the chat's emoji pictures. The first belongs to file 100. */
export const emojiIcons =
  `slightly-smiling-face crying-face smiling-face-with-heart-eyes face-without-mouth smiling-face-with-sunglasses loudly-crying-face
  flushed-face zipper-mouth-face sleeping-face crying-face confused-face pouting-face face-with-tongue grinning-face astonished-face
  frowning-face smirking-face grinning-face-with-sweat face-screaming-in-fear face-vomiting grinning-face smiling-face-with-smiling-eyes
  face-with-rolling-eyes unamused-face face-savoring-food sleepy-face fearful-face grinning-face-with-sweat beaming-face-with-smiling-eyes
  yawning-face flexed-biceps face-with-symbols-on-mouth thinking-face shushing-face dizzy knocked-out-face downcast-face-with-sweat ghost
  anguished-face waving-hand grinning-face-with-sweat face-with-monocle clapping-hands persevering-face smiling-face-with-horns
  red-question-mark red-question-mark weary-face eyes frowning-face frowning-face smirking-face face-blowing-a-kiss fearful-face
  pleading-face kitchen-knife watermelon clinking-beer-mugs basketball ping-pong hot-beverage fork-and-knife-with-plate pig-face tulip
  wilted-flower kiss-mark red-heart broken-heart birthday-cake high-voltage bomb dagger soccer-ball lady-beetle pile-of-poo crescent-moon
  sun-with-face wrapped-gift hugging-face thumbs-up thumbs-down handshake victory-hand folded-hands backhand-index-pointing-up raised-fist
  pinching-hand call-me-hand index-pointing-up ok-hand two-hearts heart-with-ribbon person-running shaking-face face-with-steam-from-nose
  woman-dancing face-without-mouth person-walking palm-up-hand smiling-face-with-sunglasses slightly-smiling-face face-with-medical-mask
  loudly-crying-face squinting-face-with-tongue woozy-face face-with-open-eyes-and-hand-over-mouth face-screaming-in-fear worried-face
  winking-face relieved-face face-with-raised-eyebrow new-moon-face alien-monster wrapped-gift person-in-lotus-position sun money-bag
  birthday-cake party-popper wrapped-gift`.split(/\s+/)
