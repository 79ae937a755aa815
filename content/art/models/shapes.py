"""Shapes made of triangles, and the glTF files that hold them."""
import json
import math
import os
import struct

# Places on a pomm's skin that are of one colour: its corners, which the map of the ball leaves free.
FEET, FIRST, SECOND, THIRD = (.05, .05), (.95, .05), (.05, .95), (.95, .95)


def curve(*points):
    """A soft way from the first point to the last, drawn towards those between."""
    def at(t):
        row = points
        while len(row) > 1:
            row = [tuple(a + (b - a) * t for a, b in zip(p, q)) for p, q in zip(row, row[1:])]
        return row[0]
    return at


def cross(a, b):
    return a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]


def unit(a):
    length = math.hypot(*a) or 1
    return tuple(x / length for x in a)


class Shape:
    """Triangles with normals, places on the texture, and up to two bones for each corner."""

    def __init__(self, detail=1):
        """A finer one has so many times the rows and columns."""
        self.points, self.normals, self.uvs, self.joints, self.weights, self.indices = [], [], [], [], [], []
        self.detail = detail

    def add(self, point, normal, uv, bones):
        self.points.append(tuple(point))
        self.normals.append(unit(normal))
        self.uvs.append((uv[0] / 2, .5 + uv[1] / 2))  # the map at the bottom left: the normal face
        self.joints.append(tuple([bone for bone, _ in bones] + [0] * (4 - len(bones))))
        self.weights.append(tuple([weight for _, weight in bones] + [0] * (4 - len(bones))))

    def hang(self, bones):
        """All of it on these."""
        hung = Shape()
        hung.add((0, 0, 0), (0, 0, 1), (0, 0), bones)
        self.joints, self.weights = hung.joints * len(self.points), hung.weights * len(self.points)

    def onto(self, place, turn=lambda normal: normal):
        """Somewhere else: where each of its points comes, and how its normals turn."""
        self.points = [tuple(place(point)) for point in self.points]
        self.normals = [tuple(turn(normal)) for normal in self.normals]
        return self

    def triangle(self, *corners):
        """Seen from where its normals point to. None where two corners are one."""
        a, b, c = (self.points[i] for i in corners)
        side = cross([q - p for p, q in zip(a, b)], [q - p for p, q in zip(a, c)])
        out = [sum(self.normals[i][axis] for i in corners) for axis in range(3)]
        facing = sum(x * y for x, y in zip(side, out))
        if math.hypot(*side) > 1e-9:
            self.indices += corners if facing > 0 else corners[::-1]

    def grid(self, rows, columns, corner):
        """A surface whose corners are told by two numbers from 0 to 1."""
        first, rows, columns = len(self.points), round(rows * self.detail), round(columns * self.detail)
        for row in range(rows + 1):
            for column in range(columns + 1):
                self.add(*corner(row / rows, column / columns))
        for row in range(rows):
            for column in range(columns):
                a = first + row * (columns + 1) + column
                b = a + columns + 1
                self.triangle(a, b, a + 1)
                self.triangle(a + 1, b, b + 1)

    def ball(self, center, radius, bones=(), uv=FIRST, rows=6, columns=10):
        """An ellipsoid, or a ball of one radius. Bones may depend on the point; without a uv it wears the map."""
        radius = radius if isinstance(radius, tuple) else (radius,) * 3

        def corner(down, around):
            t, a = math.pi * down, 2 * math.pi * around
            n = (math.sin(t) * math.cos(a), math.sin(t) * math.sin(a), math.cos(t))
            point = [c + r * x for c, r, x in zip(center, radius, n)]
            normal = [x / r for x, r in zip(n, radius)]
            out = .84 * down if down < .5 else .42 + .16 * (down - .5)
            at = (.5 + out * math.cos(a), .5 - out * math.sin(a)) if uv is None else uv
            return point, normal, at, bones(point) if callable(bones) else bones
        self.grid(rows, columns, corner)

    def tube(self, path, radius, uv=FIRST, rows=6, columns=8, flat=1):
        """Around a path; the radius may be a function of how far along it is, as the path is. A flat one is thinner
        from front to back."""
        thick = radius if callable(radius) else lambda t: radius

        def ends(along):
            return path(max(0, along - .02)), path(min(1, along + .02))

        def way_at(along):
            return unit([b - a for a, b in zip(*ends(along))])

        # What it turns around is the same all the way, or it would be twisted where that changes.
        ways = [way_at(row / rows) for row in range(rows + 1)]
        axis = min((2, 1, 0), key=lambda i: max(abs(way[i]) for way in ways) >= .9)
        pole = tuple(int(i == axis) for i in range(3))

        def corner(along, around):
            point = path(along)
            before, after = ends(along)
            way = way_at(along)
            side = unit(cross(way, pole))
            up = cross(side, way)
            a = 2 * math.pi * around
            out = [s * math.cos(a) + u * math.sin(a) for s, u in zip(side, up)]
            slope = (thick(max(0, along - .02)) - thick(min(1, along + .02))) / (math.dist(before, after) or 1)
            r = thick(along)
            return [p + r * x * (flat if i == 2 else 1) for i, (p, x) in enumerate(zip(point, out))], [
                x + slope * w for x, w in zip(out, way)], uv, ()
        self.grid(rows, columns, corner)

    def cone(self, foot, tip, radius, uv=FIRST, columns=7, flat=1):
        self.tube(curve(foot, tip), lambda t: radius * (1 - t) + .001, uv, 1, columns, flat)

    def lathe(self, center, profile, uv=FIRST, rows=6, columns=20):
        """Around the upright axis. The profile tells how far out and how high it is, from the top down; it may also
        depend on how far around."""
        def corner(down, around):
            a = 2 * math.pi * around
            out, high = profile(down, around)
            (out0, high0), (out1, high1) = profile(max(0, down - .02), around), profile(min(1, down + .02), around)
            n = (high0 - high1, out1 - out0)
            point = [center[0] + out * math.cos(a), center[1] + high, center[2] + out * math.sin(a)]
            return point, (n[0] * math.cos(a), n[1], n[0] * math.sin(a)), uv, ()
        self.grid(rows, columns, corner)


def joined(*shapes):
    """In one, with one colour."""
    whole = Shape()
    for shape in shapes:
        first = len(whole.points)
        for name in "points", "normals", "uvs", "joints", "weights":
            getattr(whole, name).extend(getattr(shape, name))
        whole.indices += [first + i for i in shape.indices]
    return whole


def divided(parts, count, share):
    """The parts of each of so many pieces, by a number from 0 to 1 that tells where a point lies. What is out of sight costs
    nothing, so a large ground had better not be one."""
    pieces = [[] for _ in range(count)]
    for shape, color, line in parts:
        triangles = [shape.indices[i:i + 3] for i in range(0, len(shape.indices), 3)]
        places = [min(count - 1, int(count * share([sum(x) / 3 for x in zip(*(shape.points[i] for i in triangle))]))) for triangle in triangles]
        for piece in sorted(set(places)):
            used = sorted({i for triangle, place in zip(triangles, places) if place == piece for i in triangle})
            number, cut = {old: new for new, old in enumerate(used)}, Shape()
            for name in "points", "normals", "uvs", "joints", "weights":
                setattr(cut, name, [getattr(shape, name)[i] for i in used])
            cut.indices = [number[i] for triangle, place in zip(triangles, places) if place == piece for i in triangle]
            pieces[piece].append((cut, color, line))
    return pieces


def mixed(color, other, share):
    return tuple(a + (b - a) * share for a, b in zip(color, other))


def moved(shape, by):
    shape.points = [tuple(a + b for a, b in zip(point, by)) for point in shape.points]
    return shape


def placed(shape, at, size):
    shape.points = [tuple(a + size * x for a, x in zip(at, point)) for point in shape.points]
    return shape


def turned(*profile, columns=48):
    """Around the upright axis, from the uppermost point (radius, height) down. Edges are sharp. A thin one needs fewer columns."""
    shape = Shape()
    for (r0, y0), (r1, y1) in zip(profile, profile[1:]):
        shape.lathe((0, 0, 0), lambda down, _, a=(r0, y0), b=(r1, y1): (a[0] + (b[0] - a[0]) * down, a[1] + (b[1] - a[1]) * down), rows=1, columns=columns)
    return shape


class File:
    def __init__(self):
        self.buffer = b""
        self.json = {"asset": {"version": "2.0"}, "scene": 0, "scenes": [{"nodes": []}], "nodes": []}

    def add(self, kind, thing):
        """To the lists of which a file has only those that it needs. Gives the index."""
        self.json.setdefault(kind, []).append(thing)
        return len(self.json[kind]) - 1

    def numbers(self, values, kind, letter="f", is_share=False):
        """An accessor of tuples or numbers. The largest byte may stand for 1."""
        rows = [value if isinstance(value, tuple) else (value,) for value in values]
        start = len(self.buffer)
        self.buffer += b"".join(struct.pack(f"<{len(row)}{letter}", *row) for row in rows)
        view = self.add("bufferViews", {"buffer": 0, "byteOffset": start, "byteLength": len(self.buffer) - start})
        self.buffer += b"\0" * (-len(self.buffer) % 4)
        accessor = {"bufferView": view, "count": len(rows), "type": kind,
                    "componentType": {"f": 5126, "H": 5123, "B": 5121}[letter]}
        if is_share:
            accessor["normalized"] = True
        if letter == "f" and kind in ("SCALAR", "VEC3"):
            accessor["min"] = [min(column) for column in zip(*rows)]
            accessor["max"] = [max(column) for column in zip(*rows)]
        return self.add("accessors", accessor)

    def material(self, name, picture, line, width, color=(1, 1, 1), gloss=.75):
        """A skin, and the line around it. Without a picture it has the color alone."""
        look = {} if color == (1, 1, 1) else {"baseColorFactor": [*color, 1]}
        if picture:
            texture = self.add("textures", {"source": self.add("images", {"uri": picture})})
            look["baseColorTexture"] = {"index": texture}
        return self.add("materials", {"name": name, "pbrMetallicRoughness": look, "extras": {
            "values": {"_Gloss": gloss, "_OutlineWidth": width, "_OutlineColor": line}}})

    def part(self, shape, material, is_skinned=False, color_at=None):
        """Its colour may depend on the place."""
        attributes = {"POSITION": self.numbers(shape.points, "VEC3"), "NORMAL": self.numbers(shape.normals, "VEC3"),
                      "TEXCOORD_0": self.numbers(shape.uvs, "VEC2")}
        if is_skinned:
            attributes["JOINTS_0"] = self.numbers(shape.joints, "VEC4", "B")
            attributes["WEIGHTS_0"] = self.numbers(shape.weights, "VEC4")
        if color_at:
            colors = [tuple(round(255 * min(1, x)) for x in (*color_at(point), 1)) for point in shape.points]
            attributes["COLOR_0"] = self.numbers(colors, "VEC4", "B", True)
        return {"attributes": attributes, "indices": self.numbers(shape.indices, "SCALAR", "H"), "material": material}

    def mesh(self, *parts):
        """Parts that only their colours tell apart are drawn in one go."""
        return self.add("meshes", {"primitives": parts})

    def write(self, path):
        self.json["buffers"] = [{"byteLength": len(self.buffer)}]
        text = json.dumps(self.json, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        chunks = struct.pack("<I4s", len(text), b"JSON") + text + struct.pack("<I4s", len(self.buffer), b"BIN\0") + self.buffer
        os.makedirs(os.path.dirname(path), exist_ok=True)
        with open(path, "wb") as file:
            file.write(struct.pack("<4sII", b"glTF", 2, 12 + len(chunks)) + chunks)


# The sorting order of what shadows fall on, and of what may stand behind its horizon. A pomm's shadow has -5, all else 0.
GROUND = -20


def write_nodes(path, nodes, line_width, gloss=.75):
    """A model of several nodes: their names, their places, their parts with a shape, a colour (or what tells it for a point),
    and that of the outline or none, and perhaps a sorting order. What doesn't move by itself needs no node of its own, and costs less without."""
    file = File()
    for i, (title, place, parts, *order) in enumerate(nodes):
        primitives = []
        for j, (shape, color, line) in enumerate(parts):
            color_at = color if callable(color) else None
            skin = file.material(f"{path.stem}_{i}_{j}", None, line or "#3a2747", line_width if line else 0, (1, 1, 1) if color_at else color, gloss)
            primitives.append(file.part(shape, skin, color_at=color_at))
        node = {"name": title, "translation": list(place), "mesh": file.mesh(*primitives)}
        if order:
            node["extras"] = {"sortingOrder": order[0]}
        file.json["scenes"][0]["nodes"].append(file.add("nodes", node))
    file.write(path)


def write_model(path, parts, line_width, gloss=.75, order=0):
    write_nodes(path, [("Model", (0, 0, 0), parts, *([order] if order else []))], line_width, gloss)


def balls(*all, rows=9, columns=14, detail=1):
    shape = Shape(detail)
    for center, radius in all:
        shape.ball(center, radius, rows=rows, columns=columns)
    return shape


def tubes(*all, columns=10, detail=1):
    shape = Shape(detail)
    for points, radius in all:
        shape.tube(curve(*points), radius, rows=8, columns=columns)
    return shape


def pillow(*all, edge=.42):
    """Boxes as soft as toys."""
    shape = Shape()

    def soft(value, power):
        return math.copysign(abs(value) ** power, value)
    for center, radius in all:
        def corner(down, around, center=center, radius=radius):
            t, a = math.pi * down, 2 * math.pi * around
            n = (math.sin(t), math.sin(t), math.cos(t))
            unit = (soft(n[0], edge) * soft(math.cos(a), edge), soft(math.cos(t), edge), soft(n[1], edge) * soft(math.sin(a), edge))
            normal = (soft(n[0], 2 - edge) * soft(math.cos(a), 2 - edge) / radius[0], soft(math.cos(t), 2 - edge) / radius[1],
                      soft(n[1], 2 - edge) * soft(math.sin(a), 2 - edge) / radius[2])
            return [c + r * x for c, r, x in zip(center, radius, unit)], normal, (.95, .05), ()
        shape.grid(18, 32, corner)
    return shape
