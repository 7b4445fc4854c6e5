/*
 * Turns a look, a picture's pixels and a tint into a Skia shader, which KeptPicture.Make paints
 * over a surface of its own. Build sets up the image shaders first, then all uniforms, then bakes
 * both into the result. Source works in a fixed order: it samples and shifts the art, recolours
 * it, and last cuts or replaces it by fade, materialise, glow, wipe and fill. The builder, the
 * noise and the white shader are static and shared without a lock, so calls to Build must not
 * overlap.
 */
using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>The one shader. It works in the picture's own units, from its upper left corner.</summary>
static class EffectShader
{
    /// <summary>
    /// Pixels arrive with colour multiplied by alpha. The code divides that out to recolour and
    /// multiplies it back before the masks, so from there on scaling c fades colour and alpha
    /// together. The offsets in the thresholds make both ends of a range complete. With fade 0 the
    /// limit is -0.02, which no noise value passes; near 1 it is 1.02, which all pass. Materialise
    /// runs from -0.15 to 1.15 for the same reason. Fill 0.25 keeps at.y from 0.75 on, the lowest
    /// quarter. The early return has to let glow and materialise through, as they paint where the
    /// art is empty.
    /// </summary>
    const string Source = """
        uniform shader img, noise, glowShape, maskShape, glitchShape;
        uniform float2 size;
        uniform float4 region;          // what wipes and masks refer to: left, top, width, height
        uniform half3 tint, lit, dim;
        uniform half4 flatColour;       // with the share that it takes
        uniform half saturation, flash, fade, glow, materialise;
        uniform float wipe, shine, fill, hologram, glitch, split, time;
        uniform half3 colour;

        const half3 honey = half3(1.0, 0.89, 0.57), cream = half3(1.0, 0.973, 0.878), lagoon = half3(0.36, 0.86, 0.84);

        half4 art(float2 p) {
            float2 inside = step(float2(-0.5), p) * step(p, size + 0.5);
            half4 c = img.eval(p) * half(inside.x * inside.y);
            return half4(c.rgb * tint, c.a);
        }

        float random(float2 p) { return smoothstep(0.3, 0.7, noise.eval(p).a); }

        half4 main(float2 p) {
            float2 at = (p - region.xy) / region.zw;
            float2 q = p;

            if (hologram > 0.0) {                                     // bands that slip sideways
                float slip = random(float2(floor(p.y / 14.0) * 37.0, floor(time * 12.0) * 53.0));
                q.x += step(0.8, slip) * (slip - 0.9) * 900.0 * min(hologram, 1.0);
            }
            half4 c = art(q);
            float apart = split;
            if (glitch > 0.0) {                                       // bright places of its texture pull the colours apart
                half4 g = glitchShape.eval(at + float2(0.0, floor(time * 12.0) * 0.37));
                apart += glitch * 8.0 * float(max(g.r, max(g.g, g.b)));
            }
            if (apart != 0.0) {
                half4 l = art(q - float2(apart, 0.0)), r = art(q + float2(apart, 0.0));
                c = half4(l.r, c.g, r.b, max(c.a, max(l.a, r.a)));
            }
            if (c.a <= 0.0 && glow <= 0.0 && materialise >= 1.0) return half4(0.0);

            half3 own = c.rgb / max(c.a, 0.001);
            half light = dot(own, half3(0.2126, 0.7152, 0.0722));
            own *= mix(dim, lit, light);
            own = mix(half3(light), own, saturation) * colour;
            if (hologram > 0.0) {                                     // two tones and scan lines
                half much = half(min(hologram * 4.0, 1.0));
                own = mix(own, mix(half3(0.16, 0.42, 0.66), half3(0.86, 1.0, 1.0), light), much);
                c.a *= mix(half(1.0), half(0.74 + 0.12 * sin(p.y * 0.55)), much);
            }
            own = mix(mix(own, flatColour.rgb, flatColour.a), cream, flash);

            if (shine > 0.0 && shine < 1.0) {                         // a slanted band runs over it
                float away = abs(at.x + at.y * 0.35 - mix(-0.2, 1.55, shine));
                own += half3(0.5 * (1.0 - smoothstep(0.07, 0.12, away)));
            }
            if (fade < 1.0) {                                         // eaten away by noise, honey at the rim
                half n = half(random(p));
                own = mix(own, honey, smoothstep(fade - 0.16, fade, n));
                c.a *= smoothstep(n - 0.02, n + 0.02, fade * 1.04 - 0.02);
            }
            c = half4(clamp(own, 0.0, 1.0) * c.a, c.a);

            if (materialise < 1.0) {                                  // first its mask glows, then the art fills it
                half m = maskShape.eval(at).a;
                half there = smoothstep(half(random(p)) - 0.15, half(random(p)) + 0.15, materialise * 1.3 - 0.15);
                c = mix(half4(lagoon, 1.0) * m * (0.75 + 0.25 * half(random(p * 2.0))), c, there);
            }
            if (glow > 0.0) {
                half s = glowShape.eval(at).a;
                c = mix(c, half4(honey, 1.0) * s, glow);
            }
            if (wipe < 1.0) {                                         // upwards, with a soft, slanted edge
                float edge = mix(-0.3, 1.15, wipe);
                c *= half(1.0 - smoothstep(edge, edge + 0.15, 1.0 - at.y + at.x * 0.15));
            }
            if (fill < 1.0) c *= half(step(1.0 - fill, at.y));
            return c;
        }
        """;

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);
    /// <summary>
    /// Compiled from Source at the first call, so a mistake in the shader text shows only at run
    /// time. Between calls it still refers to shaders that the last call disposed, so Build must
    /// set all children again.
    /// </summary>
    static SKRuntimeShaderBuilder? builder;
    static SKShader? noise, nothing;

    /// <param name="input">The picture, which fills the size from 0, 0.</param>
    internal static SKShader Build(Look look, in Pixels input, Vector2 size, Colour tint)
    {
        var b = builder ??= SKRuntimeEffect.BuildShader(Source);
        // A region without positive width and height would make the shader and the matrix below
        // divide by zero, so the whole picture stands in for it.
        var region = look.Region is { Z: > 0, W: > 0 } r ? r : new Vector4(0, 0, size.X, size.Y);
        // From pixels to picture units: an image 200 pixels wide at scale 2 covers 0 to 100.
        using var img = Shader(input, Matrix3x2.CreateScale(1 / input.Scale));
        // Without a texture, the shape of the picture itself. It comes first, as a texture that is drawn anew may replace the image.
        using var own = Shader(input, new Matrix3x2(1 / input.Scale / region.Z, 0, 0, 1 / input.Scale / region.W, -region.X / region.Z, -region.Y / region.W));
        // Effects that are off ask for no texture. Null then leads to the fallbacks below, just as
        // when Whole gets no pixels.
        using var glow = Whole(look.Glow > 0 ? look.GlowShape : null);
        using var mask = Whole(look.Materialise < 1 ? look.Mask : null);
        using var glitch = Whole(look.Glitch > 0 ? look.GlitchShape : null);
        b.Children["img"] = img;
        b.Children["noise"] = noise ??= MakeNoise();
        b.Children["glowShape"] = glow ?? own;
        b.Children["maskShape"] = mask ?? own;
        // White counts as bright everywhere, so without a texture the whole picture splits evenly:
        // glitch 0.5 moves red and blue 4 units each.
        b.Children["glitchShape"] = glitch ?? (nothing ??= SKShader.CreateColor(SKColors.White));

        var u = b.Uniforms;
        u["size"] = new[] { size.X, size.Y };
        u["region"] = new[] { region.X, region.Y, region.Z, region.W };
        u["tint"] = Rgb(tint);
        u["lit"] = Rgb(look.Lit);
        u["dim"] = Rgb(look.Dim);
        u["colour"] = Rgb(look.Colour);
        // The fourth number is a share, not the tint's alpha: at 1 the tint replaces the picture's
        // own colours, at 0 it leaves them.
        u["flatColour"] = new[] { tint.R, tint.G, tint.B, look.Silhouette };
        u["saturation"] = look.Saturation;
        u["flash"] = look.Flash;
        u["fade"] = look.Fade;
        u["glow"] = look.Glow;
        u["materialise"] = look.Materialise;
        u["wipe"] = look.Wipe;
        u["shine"] = look.Shine;
        u["fill"] = look.Fill;
        u["hologram"] = look.Hologram;
        u["glitch"] = look.Glitch;
        // Becomes a distance in picture units: 0.05 moves red and blue 7 units each, in opposite
        // directions.
        u["split"] = look.Split * 140;
        // Wrapped, as a float that kept growing would lose its fine steps. The shader counts
        // twelfths of a second, the same pace at which KeptPicture.Result renews looks that move.
        u["time"] = (float)(Clock.RealNow % 600);
        // The result holds its own references to the images, so the shaders above may be disposed
        // on return. The caller disposes the result.
        return b.Build();
    }

    /// <summary>
    /// Drops alpha, so a tint's transparency has no effect in this shader.
    /// </summary>
    static float[] Rgb(Colour c) => [c.R, c.G, c.B];

    /// <summary>A texture over the region, in shares of it.</summary>
    static SKShader? Whole(Texture? texture) =>
        texture != null && texture.At(Screen.Scale, out var p) ? Shader(p, Matrix3x2.CreateScale(1 / p.Source.Width, 1 / p.Source.Height), SKShaderTileMode.Decal) : null;

    /// <summary>
    /// The translation applies first and brings the corner of Source to 0, 0; then place scales it.
    /// Decal is transparent beyond the image, not beyond Source, so art in the shader cuts the
    /// picture off at its size.
    /// </summary>
    static SKShader Shader(in Pixels p, Matrix3x2 place, SKShaderTileMode beyond = SKShaderTileMode.Decal) =>
        p.Image.ToShader(beyond, beyond, smooth, (Matrix3x2.CreateTranslation(-p.Source.Left, -p.Source.Top) * place).ToSkia());

    /// <summary>An image, as a formula in the shader would differ from one graphics card to the next.</summary>
    static SKShader MakeNoise()
    {
        // The noise is told the same side as the image, so its edges meet when it repeats every
        // 256 units. The surface lies in plain memory, so the noise outlives a change of graphics
        // card.
        const int side = 256;
        using var surface = SKSurface.Create(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var paint = new SKPaint();
        using var perlin = SKShader.CreatePerlinNoiseFractalNoise(0.045f, 0.045f, 2, 3, new SKSizeI(side, side));
        paint.Shader = perlin;
        // Writes the noise's alpha as it is, instead of blending it; random in the shader reads
        // that channel alone.
        paint.BlendMode = SKBlendMode.Src;
        surface.Canvas.DrawPaint(paint);
        using var image = surface.Snapshot();
        return image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, smooth);
    }
}
