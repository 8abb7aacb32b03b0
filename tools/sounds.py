"""Plays the tunes of the sound tables and packs them."""
import array
import io
import math
import random
import re
import subprocess
import wave

from sources import Claims, SourceError, read_tables

RATE = 22050
STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
NOTE = re.compile(r"([A-G])(#?)(\d)")


def pluck(frequency, seconds):
    """A string: noise that runs round a loop and loses its edges."""
    chance = random.Random(int(frequency))
    loop = [chance.uniform(-1, 1) for _ in range(max(2, int(RATE / frequency)))]
    length, samples, last = len(loop), [], 0.0
    for number in range(int(RATE * seconds)):
        place = number % length
        last = loop[place] = 0.498 * (loop[place] + last)
        samples.append(last)
    return samples


def bell(frequency, seconds):
    step = 2 * math.pi * frequency / RATE
    return [(math.sin(step * n) + 0.4 * math.sin(2.76 * step * n)) * math.exp(-5 * n / RATE / seconds) * 0.6
            for n in range(int(RATE * seconds))]


def drum(frequency, seconds):
    chance = random.Random(int(frequency))
    return [(math.sin(2 * math.pi * frequency * n / RATE * math.exp(-4 * n / RATE)) + 0.3 * chance.uniform(-1, 1))
            * math.exp(-12 * n / RATE) for n in range(int(RATE * seconds))]


VOICES = {"pluck": pluck, "bell": bell, "drum": drum}


def frequency(letter, sharp, octave):
    return 440.0 * 2 ** ((STEPS[letter] + len(sharp) - 9 + 12 * (int(octave) - 4)) / 12)


def play(voice, beat, tune):
    """The tune: notes such as G4, chords such as C4+E4, "-" for a rest, each with ":2" when it lasts two beats."""
    parts = [(chord, float(beats or 1) * beat) for chord, _, beats in (part.partition(":") for part in tune.split())]
    ring = 0.6 if voice == "drum" else 1.2
    samples = array.array("d", bytes(8 * int(RATE * (sum(length for _, length in parts) + ring))))
    start = 0.0
    for chord, length in parts:
        for note in NOTE.findall(chord):
            for place, value in enumerate(VOICES[voice](frequency(*note), length + ring - 0.01), int(start * RATE)):
                samples[place] += value
        start += length
    loudest = max(map(abs, samples)) or 1.0
    content = io.BytesIO()
    with wave.open(content, "wb") as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes(array.array("h", (int(value / loudest * 20000) for value in samples)).tobytes())
    # Music players go by the suffix, so the names ending in .mp3 need such content.
    return subprocess.run(["lame", "--quiet", "-m", "m", "-b", "48", "-", "-"], input=content.getvalue(),
                          capture_output=True, check=True).stdout


def collect(sources):
    files, names = {}, Claims("sound")
    for _, where, name, voice, beat, tune in read_tables(sources, "sounds.tsv", 4):
        names.claim(name, where)
        if voice not in VOICES or not re.fullmatch(r"0?\.\d+|\d(\.\d+)?", beat):
            raise SourceError(f"{where}: needs one of these voices: {', '.join(VOICES)}; and the length of a beat")
        for part in tune.split():
            if not re.fullmatch(r"(-|[A-G]#?\d(\+[A-G]#?\d)*)(:\d+(\.\d+)?)?", part):
                raise SourceError(f"{where}: {part} is no note")
        files[f"sound/{name}"] = (play, voice, float(beat), tune)
    return files
