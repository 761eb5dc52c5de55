namespace Zolo.Engine;

/// <summary>The programs that run on the card for <see cref="SpaceRenderer"/>.</summary>
static class Shaders
{
    /// <summary>Both passes place corners in the same way: the solid's matrix lies in three columns.</summary>
    const string place = """
        #version 330
        layout(location = 0) in vec3 corner;
        layout(location = 1) in vec3 outward;
        layout(location = 2) in vec3 tint;
        layout(location = 3) in vec4 toX;
        layout(location = 4) in vec4 toY;
        layout(location = 5) in vec4 toZ;
        layout(location = 6) in vec4 paint;
        layout(location = 7) in vec4 stuff;
        vec3 placed(vec4 p) { return vec3(dot(p, toX), dot(p, toY), dot(p, toZ)); }

        """;

    public const string ShadowCorners = place + """
        uniform mat4 lamp;
        void main() { gl_Position = lamp * vec4(placed(vec4(corner, 1)), 1); }
        """;

    public const string ShadowPixels = """
        #version 330
        void main() { }
        """;

    public const string Corners = place + """
        uniform mat4 view, lamp;
        uniform float skin;
        out vec3 world, normal, colour, inLamp;
        flat out vec4 surface;
        out vec2 spot;
        void main() {
            vec3 size2 = vec3(toX.x * toX.x + toY.x * toY.x + toZ.x * toZ.x, toX.y * toX.y + toY.y * toY.y + toZ.y * toZ.y,
                toX.z * toX.z + toY.z * toY.z + toZ.z * toZ.z);
            world = placed(vec4(corner, 1));
            spot = vec2(corner.x + 0.5, 0.5 - corner.z);
            normal = normalize(placed(vec4(outward / size2, 0)));
            colour = tint * paint.rgb;
            surface = vec4(stuff.xyz, paint.a);
            inLamp = (lamp * vec4(world + normal * skin, 1)).xyz * 0.5 + 0.5;
            gl_Position = view * vec4(world, 1);
        }
        """;

    /// <summary>Chalk, paper, painted wood: most of a picture, and much less work than what shines.</summary>
    public const string MattePixels = "#version 330\n#define MATTE\n" + pixels;
    public const string GlossyPixels = "#version 330\n" + pixels;

    /// <summary>Matte, with a picture over a mesh that is one unit wide and deep.</summary>
    public const string PaintedPixels = "#version 330\n#define MATTE\n#define PAINTED\n" + pixels;

    const string pixels = """
        in vec3 world, normal, colour, inLamp;
        flat in vec4 surface;
        out vec4 seen;
        #ifdef PAINTED
        in vec2 spot;
        uniform sampler2D art;
        #endif
        uniform sampler2DShadow shadows;
        uniform vec3 eye, eyeWay, toLamp, light, sky, ground, fog;
        uniform float fogDensity, shadowDepth, grain;

        // What a polished thing mirrors: the room, brighter above, with a wide lamp in it.
        vec3 room(vec3 way, float gloss) {
            vec3 walls = mix(ground, sky, smoothstep(-0.7, 0.9, way.y)) * 0.8;
            vec3 side = normalize(cross(vec3(0, 1, 0.02), toLamp)), over = cross(toLamp, side);
            vec2 on = abs(vec2(dot(way, side), dot(way, over))) - vec2(0.36, 0.24);
            float soft = mix(0.55, 0.06, gloss);
            float lamp = (1.0 - smoothstep(-soft, soft, max(on.x, on.y))) * step(0.0, dot(way, toLamp));
            return walls + light * lamp * mix(2.0, 13.0, gloss);
        }

        // Smooths over 4 x 4 points of the shadow map with four looks, each between two points so that it weighs them right.
        float inLight() {
            vec2 at = inLamp.xy / grain + 0.5, corner = floor(at), part = at - corner;
            vec2 low = 3.0 - 2.0 * part, high = 1.0 + 2.0 * part;
            vec2 from = (corner - 1.5 + (2.0 - part) / low) * grain, to = (corner + 0.5 + part / high) * grain;
            float deep = inLamp.z - 0.0006;
            return (low.x * low.y * texture(shadows, vec3(from, deep)) + high.x * low.y * texture(shadows, vec3(to.x, from.y, deep))
                + low.x * high.y * texture(shadows, vec3(from.x, to.y, deep)) + high.x * high.y * texture(shadows, vec3(to, deep))) / 16.0;
        }

        void main() {
            vec3 own = colour;
            float cover = surface.w;
        #ifdef PAINTED
            vec4 dye = texture(art, spot);
            own *= pow(dye.rgb / max(dye.a, 0.004), vec3(2.2));
            cover *= dye.a;
        #endif
            vec3 n = normalize(normal), toEye = eyeWay == vec3(0) ? normalize(eye - world) : -eyeWay;
            float gloss = surface.x, metal = surface.y, facing = clamp(dot(n, toEye), 0.0, 1.0), turned = dot(n, toLamp);
            float lit = 1.0;
            if (shadowDepth > 0.0 && all(lessThan(abs(inLamp - 0.5), vec3(0.5)))) {
                lit = mix(1.0, inLight(), shadowDepth);
            }
            vec3 around = mix(ground, sky, n.y * 0.5 + 0.5);
            vec3 c = own * (1.0 - metal) * (around * mix(0.82, 1.0, lit) + light * max(turned * 0.85 + 0.15, 0.0) * lit);
        #ifndef MATTE
            vec3 mirror = mix(vec3(0.045), own, metal);
            mirror += (1.0 - mirror) * pow(1.0 - facing, 5.0) * gloss * 0.7;
            c += mirror * room(reflect(-toEye, n), gloss) * mix(gloss, 1.0, metal) * mix(0.45, 1.0, lit);
        #endif
            c += own * surface.z;
            c = mix(fog, c, exp(-fogDensity * distance(eye, world)));
            seen = vec4(pow(min(c, vec3(1.0)), vec3(1.0 / 2.2)), cover);
        }
        """;
}
