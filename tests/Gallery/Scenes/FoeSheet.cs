namespace Ardo.Gallery.Scenes;

/// <summary>Rows of poses on a plain background. The labels come from the template that is named like the class.</summary>
public abstract class FoeSheet : Scene
{
    /// <summary>
    /// For each row: the monster, its scale, the position of the first pose, the distance between poses, and the clips with the moment to show, in seconds.
    /// </summary>
    protected abstract (string Name, float Scale, float X, float Y, float Step, (string Clip, float Seconds)[] Moments)[] Rows { get; }

    public sealed override void Build(Node ui)
    {
        Poses.Of(this).Build(ui);
        Read(Name, ui);
    }

    sealed class Poses : FigureScene
    {
        readonly FoeSheet m_sheet;

        Poses(FoeSheet sheet) => m_sheet = sheet;

        public static Poses Of(FoeSheet sheet) => new(sheet);

        protected override void Fill(Node world)
        {
            Look(world, new(0, 9, -60), default, 2 * float.RadiansToDegrees(MathF.Atan(5 / 60.7f)));
            Camera camera = world.GetBelow<Camera>()!;
            (camera.Clear, camera.Background) = (ClearMode.Color, new(.906f, .871f, .784f));
            Lighting.Apply(new() { Fog = false });
            foreach ((string name, float scale, float x, float y, float step, (string Clip, float Seconds)[] moments) in m_sheet.Rows)
            {
                for (int i = 0; i < moments.Length; i++)
                {
                    Node foe = Unit($"monster/{name}/{name}_ingame", world, new(x + i * step, y, 0), -48, "");
                    foe.LocalScale = new(scale);
                    Pose(foe, moments[i].Clip, Math.Min(moments[i].Seconds, foe.Get<ClipPlayer>()![moments[i].Clip]!.Length));
                }
            }
        }
    }
}
