import pathlib
import struct
import sys
import tempfile
import unittest

sys.path.insert(0, str(pathlib.Path(__file__).parents[2] / "tools"))
import triggers
from sources import SourceError


def read(text):
    with tempfile.NamedTemporaryFile("w", encoding="utf-8") as source:
        source.write(text)
        source.flush()
        return triggers.read(pathlib.Path(source.name))


class Triggers(unittest.TestCase):
    def test_every_word_has_its_place(self):
        texts, script = read('''
# Comment
variable 5 dice

when dice != 3 and level >= -2 or country == 1
    dice = random 1 7
    dice = dice / 2
    if dice == 3
        wait 2
    else
        showText "一 \\"二\\"" 40
''')
        self.assertEqual(texts, ['一 "二"'])
        words = [2, 2, 1, 2, 0, 2, 5, 1, 0, 3, 0, 1, 1, 5, 0, -2, 0, 1, 0, 0, 0, 1,  # one of: all of two, one
                 4,
                 14, 2, 2, 5, 0, 1, 0, 7,
                 18, 3, 2, 5, 2, 5, 0, 3, 0, 2,
                 # The unused word, the condition, a block with one action, and one with two, of which the first says how far to
                 # skip: itself, the second, and the length of the wait that follows.
                 52, 4, 0, 0, 2, 5, 0, 0, 3, 0, 1, 6, 0, 0, 2, 0, 2, 2, 0, 16, 0, 10, 15, 0, 0, 0, 40,
                 6, 0, 0, 0]
        self.assertEqual(script, struct.pack(f">hhbbh{len(words)}h", 0, 1, 1, 0, 2 * len(words), *words))

    def test_faults_are_told_with_their_line(self):
        for text, told in (("if 1 == 1", ":1: is neither a variable nor a trigger"),
                           ("when 1 == 1\n  else", ":2: is no action"),
                           ("when 1 == 1\n  wait 40000", ":2: there is no value 40000"),
                           ("when 1 == 1\n  wait x", ":2: there is no value x"),
                           ("when 1 == 1\n  showText 1", ":2: is no action"),
                           ("when 1 == 1\n  wait 1\n    wait 2", ":3: stands below wait"),
                           ("when 1 = 1", ":1: needs a condition"),
                           ("when 1 == 1 and", ":1: needs a condition"),
                           ("when 1 == 1\n" + "  wait 1\n" * 5000, ":1: this trigger is too long")):
            with self.subTest(told), self.assertRaisesRegex(SourceError, told):
                read(text)


if __name__ == "__main__":
    unittest.main()
