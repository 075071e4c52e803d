// Smooths staircases: a pixel beside an edge takes as much of its neighbour's colour as the edge would cover of it,
// which the distances to both ends of its step tell. All else is left alone: the software driver reckons whatever a program might do,
// so a first pass, FINDS, copies the picture and notes edges as depths, and the second one never begins elsewhere.
// It reads whole pixels only: on the software driver a blended look costs as much as six of them.
uniform sampler2D picture;

out vec4 pixelColour;

const float Least = 0.06; // difference of brightness that is an edge
const float Share = 0.17;  // the same against the brightest pixel
const int Farthest = 7;    // pixels of an edge that are followed to each side
const float Alone = 0.85;   // how far a pixel without neighbours of its kind melts into them

vec3 colourAt(ivec2 place) { return texelFetch(picture, place, 0).rgb; }

float brightness(vec3 colour) { return dot(colour, vec3(0.3, 0.55, 0.15)); }

float at(ivec2 place) { return brightness(colourAt(place)); }

void main()
{
    ivec2 pixel = ivec2(gl_FragCoord.xy);
    vec3 own = colourAt(pixel);
    float here = brightness(own);
    float above = at(pixel + ivec2(0, 1)), below = at(pixel - ivec2(0, 1));
    float right = at(pixel + ivec2(1, 0)), left = at(pixel - ivec2(1, 0));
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
    ivec2 along = isLevel ? ivec2(1, 0) : ivec2(0, 1);
    ivec2 across = (ivec2(1) - along) * (isFirst ? -1 : 1);

    // The mean of both sides of the edge stays the same until the step ends.
    float sum = here + other, limit = abs(other - here) * 0.5;
    int back = 0, forth = 0;
    float backEnd = 0.0, forthEnd = 0.0;
    for (int reach = 1; reach <= Farthest; reach += reach + 1)
    {
        if (abs(backEnd) < limit)
        {
            back = reach;
            backEnd = at(pixel - along * reach) + at(pixel + across - along * reach) - sum;
        }
        if (abs(forthEnd) < limit)
        {
            forth = reach;
            forthEnd = at(pixel + along * reach) + at(pixel + across + along * reach) - sum;
        }
        if (abs(backEnd) >= limit && abs(forthEnd) >= limit)
            break;
    }
    float nearEnd = back < forth ? backEnd : forthEnd;
    float covered = (nearEnd < 0.0) != (here < other) ? 0.5 - float(min(back, forth)) / float(back + forth) : 0.0;

    float lonely = abs((above + below + left + right) * 0.25 - here) / range;
    pixelColour = vec4(mix(own, colourAt(pixel + across), max(covered, lonely * lonely * Alone)), 1.0);
}
