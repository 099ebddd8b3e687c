namespace Ardo.Builder.World;

/// <summary>Light, fog and sky of a time of day. Lights and fog are linear colours, those of the sky are display colours.</summary>
public sealed class TimeOfDay
{
    public string Name { get; }
    public Vector3 SunDirection { get; }
    public Vector3 Sun { get; }
    public Vector3 SkyLight { get; }
    public Vector3 GroundLight { get; }
    public float Lamps { get; }
    public Vector3 Top { get; }
    public Vector3 Middle { get; }
    public Vector3 Horizon { get; }
    public Vector3 Glow { get; }
    public Vector3 CloudLit { get; }
    public Vector3 CloudShaded { get; }
    public bool Stars { get; }
    public float FogStart { get; }
    public float FogEnd { get; }
    public float FogMost { get; }

    /// <summary>Whether the sun causes a lens flare.</summary>
    public bool Flare { get; }

    /// <summary>The brightness from which surfaces bloom, and the strength of the bloom; empty for none.</summary>
    public float[] Bloom { get; }

    /// <summary>A colour by which the final picture is multiplied; null for none.</summary>
    public Vector3? Tint { get; }

    /// <summary>The fog has the colour of the horizon, so that distant hills blend into the sky.</summary>
    public Vector3 Fog => BeforeScreenCurve(Horizon * .97f);

    public Vector3 FogSun => BeforeScreenCurve(Mix(Horizon, Glow, .8f));

    public float SunYaw => MathF.Atan2(SunDirection.X, SunDirection.Z) / Degree;

    public TimeOfDay(ContentLine line, float sunYaw)
    {
        var palette = new Palette();
        Vector3 Color(string setting) => palette.Color(line, setting);
        Name = line.Word(1);
        SunDirection = Direction(sunYaw + line.Number("turn", 0), line.Number("height"));
        Sun = line.Vector("sun");
        SkyLight = line.Vector("sky");
        GroundLight = line.Vector("ground");
        Lamps = line.Number("lamps", 0);
        Top = Color("top");
        Middle = Color("middle");
        Horizon = Color("horizon");
        Glow = Color("glow");
        CloudLit = Color("clouds");
        CloudShaded = Color("shaded");
        Stars = line.Has("stars");
        Flare = line.Has("flare");
        Bloom = line.Has("bloom") ? line.Numbers("bloom", 2) : [];
        Tint = line.Has("tint") ? Color("tint") : null;
        float[] fog = line.Numbers("fog", 3);
        (FogStart, FogEnd, FogMost) = (fog[0], fog[1], fog[2]);
    }

    /// <summary>Returns the linear colour that the game's tone mapping turns into the given display colour: y² = x(1 + .12x) ÷ (1 + .42x).</summary>
    static Vector3 BeforeScreenCurve(Vector3 painted)
    {
        static float Solve(float y)
        {
            float s = MathF.Min(y, .999f) * MathF.Min(y, .999f);
            float b = 1 - .42f * s;
            return (MathF.Sqrt(b * b + .48f * s) - b) / .24f;
        }
        return new(Solve(painted.X), Solve(painted.Y), Solve(painted.Z));
    }
}
