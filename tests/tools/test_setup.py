import contextlib
import os
import pathlib
import shutil
import signal
import subprocess
import tempfile
import unittest

ROOT = pathlib.Path(__file__).parents[2]
PROJECT = """cmake_minimum_required(VERSION 3.25)
project(small NONE)
add_custom_target(show ALL COMMAND cat ${CMAKE_SOURCE_DIR}/text VERBATIM)
"""


class Setup(unittest.TestCase):
    def setUp(self):
        parent = tempfile.TemporaryDirectory()
        self.addCleanup(parent.cleanup)
        self.parent = pathlib.Path(parent.name)
        self.folder = self.parent / "first folder"
        (self.folder / "tools").mkdir(parents=True)
        for name in "tools/setup.sh", "CMakePresets.json":
            shutil.copy2(ROOT / name, self.folder / name)
        (self.folder / "CMakeLists.txt").write_text(PROJECT)

    def start(self, folder, game="true"):
        script = f"source tools/setup.sh; install_packages() {{ :; }}; build release; exec {game}"
        process = subprocess.Popen(["bash", "-c", script], cwd=folder, stdin=subprocess.DEVNULL, text=True,
                                   stdout=subprocess.PIPE, stderr=subprocess.STDOUT, start_new_session=True)

        def end():
            with contextlib.suppress(ProcessLookupError):
                os.killpg(process.pid, signal.SIGTERM)
            process.communicate()
        self.addCleanup(end)
        return process

    def test_each_folder_builds_its_own_sources(self):
        copy, moved, link = self.parent / "copy", self.parent / "moved", self.parent / "link"

        def assert_builds(folder, text, configures):
            output, _ = self.start(folder).communicate(timeout=60)
            self.assertIn(text, output)
            self.assertEqual("Configuring" in output, configures, output)

        (self.folder / "text").write_text("the original")
        assert_builds(self.folder, "the original", configures=True)
        shutil.copytree(self.folder, copy)
        (copy / "text").write_text("the copy")
        assert_builds(copy, "the copy", configures=True)
        copy.rename(moved)
        assert_builds(moved, "the copy", configures=True)
        link.symlink_to(moved)
        assert_builds(link, "the copy", configures=False)

    def test_waits_for_the_build_of_another_start_but_not_for_its_game(self):
        text = self.folder / "text"
        os.mkfifo(text)
        first = self.start(self.folder, game="sleep 600")
        with text.open("w"):  # The first build reads it until it is closed.
            text.unlink()
            text.write_text("built")
            second = self.start(self.folder)
            self.assertIn("Waiting for another build", second.stdout.readline())
        self.assertIn("built", second.communicate(timeout=60)[0])
        self.assertIsNone(first.poll())

    def test_installs_once_no_other_apt_works(self):
        apt, calls = self.folder / "apt-get", self.folder / "calls"
        # Each step has the problem at first. The signal is that of a start that is ended meanwhile.
        apt.write_text("""#!/bin/sh
echo "$@" >>calls
kill $$
[ $(($(wc -l <calls) % 2)) = 0 ] || { echo "E: $PROBLEM" >&2; exit 100; }
""")
        apt.chmod(0o755)
        script = 'source tools/setup.sh; packages=(no-such-package); sudo() { "$@"; }; sleep() { :; }; install_packages'
        for problem, outcome in ("Could not get lock /lock", (0, 4)), ("No space left", (1, 1)):
            with self.subTest(problem):
                calls.write_text("")
                environment = os.environ | {"PATH": f"{self.folder}:{os.environ['PATH']}", "PROBLEM": problem}
                result = subprocess.run(["bash", "-c", script], cwd=self.folder, env=environment,
                                        capture_output=True, text=True, timeout=60)
                self.assertEqual((result.returncode, calls.read_text().count("\n")), outcome, result.stderr)
                self.assertIn(problem, result.stderr)


if __name__ == "__main__":
    unittest.main()
