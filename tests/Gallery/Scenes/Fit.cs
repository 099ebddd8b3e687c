/*
 * Draws a grid without perspective, with ten columns for the classes and sexes and two rows for
 * each number. Fill computes the grid and Dressed builds each figure. The sealed classes below
 * only choose the slot and the numbers.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>Armour that all classes can wear. For each piece it shows men and women of the five classes, from the front and running away.</summary>
public abstract class Fit(string slot, params int[] numbers) : FigureScene
{
    const float Wide = 1.5f, High = 2.15f;

    protected override void Fill(Node world)
    {
        int rows = numbers.Length * 2;
        Look(world, new(0, High * rows / 2, -3), new(0, High * rows / 2, 0), 40);
        // Size is half the visible height: five numbers make ten rows, 21.5 high, so it is 10.75.
        Camera camera = world.GetBelow<Camera>()!;
        (camera.Clear, camera.Background, camera.Orthographic, camera.Size) = (ClearMode.Color, new(.79f, .74f, .62f), true, High * rows / 2);
        Lighting.Apply(new() { Fog = false });
        for (int i = 0; i < rows * Jobs.Length * 2; i++)
        {
            // With five numbers, index 23 is row 2, column 3: a female archer in the second piece,
            // at x -2.25, y 15.15.
            int row = i / (Jobs.Length * 2), column = i % (Jobs.Length * 2);
            bool away = row % 2 == 1;
            Node body = Dressed(Jobs[column / 2], female: column % 2 == 1, numbers[row / 2], world,
                new((column - Jobs.Length + .5f) * Wide, High * (rows - 1 - row) + .1f, 0), away ? 200 : 20);
            Pose(body, away ? "run" : "standing_idle01", .2f);
        }
    }

    Node Dressed(JobType_e job, bool female, int number, Node world, Vector3 place, float yaw)
    {
        (string name, string sex) = (job.ToString().ToLowerInvariant(), female ? "_female" : "");
        Node body = Unit($"pc/{name}{sex}/prefabs/{name}{sex}_ingame", world, place, yaw, "standing_idle01");
        // The class's own piece is left out where the shown one replaces it; a costume replaces
        // all three.
        foreach (string own in (ReadOnlySpan<string>)["armour", "helmet", "shoes"])
            if (own != slot && slot != "costume") Wear(body, $"pc/{name}{sex}/{own}/{name}_{own}_1{sex}/{name}_{own}_1{sex}");
        Wear(body, $"pc/common{sex}/{slot}/common_{slot}_{number}{sex}/common_{slot}_{number}{sex}");
        return body;
    }
}

public sealed class FitHats() : Fit("helmet", 5, 6, 7, 8, 9);

public sealed class FitCoats() : Fit("armour", 5, 6, 7, 8);

public sealed class FitShoes() : Fit("shoes", 5, 6);

public sealed class FitCostumes() : Fit("costume", 1, 2, 3, 4);
