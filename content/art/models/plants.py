"""What grows, stands and lies along the ways of several events, in the light of any time of day. A pomm is one unit high."""
import math

from shapes import Shape, balls, joined, mixed, tubes, turned

BARK, LEAF, PINE, GOLD, GLOW, SKY, PLUM = (.72, .47, .3), (.36, .78, .5), (.26, .66, .52), (1, .8, .29), (1, .94, .6), (.42, .74, 1), (.74, .62, .96)
CREAM, CORAL = (1, .97, .92), (1, .52, .5)


def lit(parts, light):
    """What glows is as bright at night, and gold shines in its lamps: blue light alone would turn it olive."""
    def shaded(color):
        if callable(color):
            return lambda point: shaded(color(point))
        if color == GLOW:
            return color
        gold = min(.85, max(0, 6 * (min(color[:2]) - color[2] - .17))) if light[2] > light[0] else 0
        here = [part + (.92 * max(light) - part) * gold for part in light] if gold else light
        return tuple(a * b for a, b in zip(color, here))
    return [(shape, shaded(color), line) for shape, color, line in parts]


def tree(detail=1):
    return [(tubes((((0, 0, 0), (.05, .6, 0), (0, 1.1, 0)), .13)), BARK, "#673d22"),
            (balls(((0, 1.55, 0), .62), ((-.42, 1.3, .05), .42), ((.44, 1.32, 0), .4), detail=detail), LEAF, "#17705e")]


def pine(detail=1):
    return [(tubes((((0, 0, 0), (0, .5, 0)), .12)), BARK, "#673d22"),
            (turned((.001, 2.3), (.42, 1.6), (.2, 1.58), (.58, 1), (.28, .98), (.72, .38), (.001, .34)), PINE, "#17705e")]


def mushroom(detail=1):
    return [(turned((.16, .62), (.2, .1), (.26, 0), columns=24), CREAM, "#a8324f"), (balls(((0, .68, 0), (.5, .32, .5)), detail=detail), CORAL, "#a8324f"),
            (balls(((0, .9, .24), .1), ((-.28, .8, .26), .08), ((.3, .78, .24), .09)), CREAM, None)]


def lamp(detail=1):
    return [(turned((.05, 1.9), (.05, .2), (.14, .16), (.2, 0), columns=16), PLUM, "#553099"), (balls(((0, 2.1, 0), .26), detail=detail), GLOW, "#b0650f")]


def flag(detail=1):
    cloth = Shape()
    cloth.grid(4, 10, lambda v, u: ((.05 + .8 * u, 2.1 - .55 * v * (1 - .5 * u), .07 * math.sin(7 * u)), (0, 0, 1), (.95, .05), ()))
    cloth.grid(4, 10, lambda v, u: ((.05 + .8 * u, 2.1 - .55 * v * (1 - .5 * u), .07 * math.sin(7 * u) - .02), (0, 0, -1), (.95, .05), ()))
    return [(turned((.045, 2.2), (.045, .1), (.12, 0), columns=16), CREAM, "#8a72ab"), (cloth, CORAL, "#a8324f"), (balls(((0, 2.24, 0), .09)), GOLD, "#b0650f")]


def balloon(detail=1):
    """On a post."""
    return [(turned((.04, 1.66), (.04, .16), (.12, .1), (.16, 0), columns=16), CREAM, "#8a72ab"), (balls(((0, 2.1, 0), (.34, .42, .34)), detail=detail), SKY, "#2356a8"),
            (balls(((0, 1.66, 0), .08)), GOLD, "#b0650f")]


# ---- The ground, and small things on it. They stand at 0, to be put somewhere

def patches(color, other, wave=lambda x, y, z: math.sin(1.5 * x + 1.7 * math.sin(.9 * z)) + math.sin(1.4 * z + 1.3 * math.sin(.8 * x))):
    """Soft ones, of another colour. The wave goes from -2 to 2."""
    def color_at(point):
        share = min(1, max(0, .35 + .6 * wave(*point)))
        return mixed(color, other, share * share * (3 - 2 * share))
    return color_at


def painted(outline, columns, high=.012):
    """On the ground: how far out it reaches, by how far around."""
    shape = Shape()
    shape.grid(1, columns, lambda out, around: ((out * outline(around) * math.sin(2 * math.pi * around), high, out * outline(around) * math.cos(2 * math.pi * around)),
                                               (0, 1, 0), (.95, .05), ()))
    return shape


def star(radius):
    return painted(lambda around: radius * (.46 if round(10 * around) % 2 else 1), 10)


def paw(size):
    """Somebody has walked here."""
    return joined(*(painted(lambda _, r=r: r * size, 8).onto(lambda p, x=x, z=z: (p[0] + x * size, p[1], p[2] + z * size))
                    for x, z, r in ((0, 0, .55), (-.62, -.55, .26), (0, -.85, .28), (.62, -.55, .26))))


def blossom(radius, high):
    """Five petals, and what is in their middle."""
    petals, middle = Shape(), balls(((0, high + .25 * radius, 0), (.36 * radius, .22 * radius, .36 * radius)), rows=3, columns=6)

    def corner(out, around):
        a, r = 2 * math.pi * around, out * radius * (.6 + .4 * abs(math.cos(5 * math.pi * around)) ** .6)
        return (r * math.sin(a), high + .3 * radius * out * (1 - .5 * out), r * math.cos(a)), (.5 * out * math.sin(a), 1, .5 * out * math.cos(a)), (.95, .05), ()
    petals.grid(1, 30, corner)
    return petals, middle


def tuft(size):
    """Of grass."""
    blades = Shape()
    for lean, turn in ((.1, 0), (.5, 1.3), (.55, 3.3), (.5, 5.1)):
        x, z, high = lean * math.sin(turn) * size, lean * math.cos(turn) * size, (1.1 - .5 * lean) * size
        blades.tube(lambda t, x=x, z=z, high=high: (x * (.25 + t * t), high * t, z * (.25 + t * t)), lambda t: .15 * size * math.sin(math.pi * (.25 + .75 * t)) + .002, rows=3, columns=4)
    return blades
