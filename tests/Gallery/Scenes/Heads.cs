/*
 * Draws a grid of heads on a plain background, with a row for each class and eight columns. Fill
 * derives class, sex and head number from one running index, and Head creates the body and puts
 * the helmet model on it.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The heads to choose from when a character is created: one row for each class, four male heads, then four female ones.</summary>
public sealed class Heads : FigureScene
{
    const int Choices = 4;

    protected override void Fill(Node world)
    {
        Look(world, new(0, 4.2f, -40), new(0, 4.2f, 0), 8.6f);
        Camera camera = world.GetBelow<Camera>()!;
        (camera.Clear, camera.Background) = (ClearMode.Color, new(.79f, .74f, .62f));
        Lighting.Apply(new());
        for (int i = 0; i < Jobs.Length * Choices * 2; i++)
        {
            // For i = 13 this gives row 1 and column 5: the second class, female, head 2, at x 1.8
            // and y 3.9.
            int row = i / (Choices * 2), column = i % (Choices * 2);
            Head(Jobs[row], female: column >= Choices, column % Choices + 1, world, new((column - 3.5f) * 1.2f, 5.1f - row * 1.2f, 0), row % 2 == 0 ? 22 : -22);
        }
    }

    static void Head(JobType_e job, bool female, int number, Node world, Vector3 place, float yaw)
    {
        (string name, string sex) = (job.ToString().ToLowerInvariant(), female ? "_female" : "");
        Node body = Unit($"pc/{name}{sex}/prefabs/{name}{sex}_ingame", world, place, yaw, "standing_idle01");
        // Head numbers start at 1, as in the asset names.
        Wear(body, $"pc/{name}{sex}/helmet/{name}_helmet_{number}{sex}/{name}_helmet_{number}{sex}");
    }
}
