"""Reading of the asset sources, with faults that name the file and line."""
import json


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
