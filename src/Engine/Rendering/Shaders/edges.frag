// Smooths staircases: a pixel beside an edge takes as much of its neighbour's colour as the edge would cover of it,
// which the distances to both ends of its step tell. All else is left alone: the software driver reckons whatever a program might do,
// so a first pass, FINDS, copies the picture and notes edges as depths, and the second one never begins elsewhere.
// It reads whole pixels only: on the software driver a blended look costs as much as six of them.
// And it names them by their place, since texelFetch takes that driver longer.
uniform sampler2D picture;

in vec2 place;
out vec4 pixelColour;

const float Least = 0.06; // difference of brightness that is an edge
const float Share = 0.17;  // the same against the brightest pixel
const int Farthest = 7;    // pixels of an edge that are followed to each side
const float Alone = 0.85;   // how far a pixel without neighbours of its kind melts into them

vec3 colourAt(vec2 place) { return textureLod(picture, place, 0.0).rgb; }

float brightness(vec3 colour) { return dot(colour, vec3(0.3, 0.55, 0.15)); }

float at(vec2 place) { return brightness(colourAt(place)); }

#define BESIDE(right, up) brightness(textureLodOffset(picture, place, 0.0, ivec2(right, up)).rgb)

void main()
{
    vec3 own = colourAt(place);
    float here = brightness(own);
    float above = BESIDE(0, 1), below = BESIDE(0, -1);
    float right = BESIDE(1, 0), left = BESIDE(-1, 0);
    float brightest = max(here, max(max(above, below), max(left, right)));
    float range = brightest - min(here, min(min(above, below), min(left, right)));
#ifdef FINDS
    pixelColour = vec4(own, 1.0);
    gl_FragDepth = range < max(Least, brightest * Share) ? 1.0 : 0.0;
    return;
#endif

    bool isLevel = abs(above + below - 2.0 * here) >= abs(left + right - 2.0 * here);
    float first = isLevel ? below : left, second = isLevel ? above : right;
    bool isFirst = abs(first - here) >= abs(second - here);
    float other = isFirst ? first : second;
    vec2 pixel = 1.0 / vec2(textureSize(picture, 0));
    vec2 along = isLevel ? vec2(pixel.x, 0.0) : vec2(0.0, pixel.y);
    vec2 across = (pixel - along) * (isFirst ? -1.0 : 1.0);

    // The mean of both sides of the edge stays the same until the step ends.
    float sum = here + other, limit = abs(other - here) * 0.5;
    int back = 0, forth = 0;
    float backEnd = 0.0, forthEnd = 0.0;
    for (int reach = 1; reach <= Farthest; reach += reach + 1)
    {
        vec2 way = along * float(reach);
        if (abs(backEnd) < limit)
        {
            back = reach;
            backEnd = at(place - way) + at(place + across - way) - sum;
        }
        if (abs(forthEnd) < limit)
        {
            forth = reach;
            forthEnd = at(place + way) + at(place + across + way) - sum;
        }
        if (abs(backEnd) >= limit && abs(forthEnd) >= limit)
            break;
    }
    float nearEnd = back < forth ? backEnd : forthEnd;
    float covered = (nearEnd < 0.0) != (here < other) ? 0.5 - float(min(back, forth)) / float(back + forth) : 0.0;

    float lonely = abs((above + below + left + right) * 0.25 - here) / range;
    pixelColour = vec4(mix(own, colourAt(place + across), max(covered, lonely * lonely * Alone)), 1.0);
}
