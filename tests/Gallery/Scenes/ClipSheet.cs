/*
 * Draws a grid of figures, a row for each unit and a column for each moment. Subclasses give Rows
 * and Figure and may replace Moments; Fill then scales, places and poses what Figure returns.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>One row for each unit, with its poses from idle to dead.</summary>
public abstract class ClipSheet : FigureScene
{
    /// <summary>
    /// Part is a share of the clip's length, so 1 is its end.
    /// </summary>
    protected virtual (string Clip, float Part)[] Moments =>
    [
        ("idle01", .3f), ("walk_front", .1f), ("run", .35f), ("attack01", .28f), ("attack01", .46f), ("hit_pushed", .15f), ("dead", .35f),
        ("dead", 1),
    ];

    protected abstract int Rows { get; }

    protected abstract Node Figure(int row, int column, Node world);

    protected override void Fill(Node world)
    {
        // At distance 30 this angle shows a height of 2 * Rows, two units for each row; five rows
        // give about 19 degrees.
        Look(world, new(0, 0, -30), Vector3.Zero, 2 * float.RadiansToDegrees(MathF.Atan(Rows / 30f)));
        Camera camera = world.GetBelow<Camera>()!;
        (camera.Clear, camera.Background) = (ClearMode.Color, new(.36f, .45f, .5f));
        Lighting.Apply(new());
        for (int row = 0; row < Rows; row++)
        {
            for (int i = 0; i < Moments.Length; i++)
            {
                Node figure = Figure(row, i, world);
                float tall = EngineFunc.FindChildByName("dummy_top", figure)!.LocalPosition.Y;
                // Only shrinks: a height of 2.6 gives .75, while one of 1.5 keeps scale 1.
                figure.LocalScale = new(Math.Min(1, 1.95f / tall));
                (figure.LocalPosition, figure.LocalAngles) = (new((i - 3.6f) * Rows * .43f, Rows - 1.9f - 2 * row, 0), new(0, -55, 0));
                Pose(figure, Moments[i].Clip, Moments[i].Part * figure.Get<ClipPlayer>()![Moments[i].Clip]!.Length);
            }
        }
    }
}
