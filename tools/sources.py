"""Reading of the asset sources, with faults that name the file and line."""
import collections
import json

# As the argument of what makes a file, it stands for the bytes of make(argument), which are kept from one build to the next.
Piece = collections.namedtuple("Piece", "make argument")


class SourceError(Exception):
    pass


def read_json(path):
    try:
        return json.loads(path.read_text(encoding="utf-8"))
    except OSError as fault:
        raise SourceError(f"{path}: {fault.strerror}") from None
    except ValueError as fault:
        raise SourceError(f"{path}: {fault}") from None


def read_table(path, columns):
    """The rows of a table with tab-separated columns. Several tabs count as one, and "#" begins a comment line."""
    rows = []
    for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
        if not line.strip() or line.startswith("#"):
            continue
        cells = [cell.strip() for cell in line.split("\t") if cell.strip()]
        if len(cells) != columns:
            raise SourceError(f"{path}:{number}: {len(cells)} columns instead of {columns}")
        rows.append((f"{path}:{number}", *cells))
    return rows


def in_features(sources, pattern):
    """The files of all features that fit the pattern."""
    return sorted(path for path in sources.glob(f"*/{pattern}") if path.is_file())


def read_tables(sources, name, columns):
    """The rows of all features' tables of one name, each with its table in front."""
    return [(table, *row) for table in in_features(sources, name) for row in read_table(table, columns)]


class Claims:
    """Sees to it that a name or number is given once among all features."""

    def __init__(self, kind, advice=""):
        self.kind, self.advice, self.places = kind, advice, {}

    def claim(self, key, where):
        if key in self.places:
            raise SourceError(f"{where}: the {self.kind} {key} stands in {self.places[key]} already{self.advice}")
        self.places[key] = where
