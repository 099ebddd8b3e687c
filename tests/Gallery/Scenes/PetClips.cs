/*
 * Draws five pets in ten poses each on a plain background, so that their animations can be
 * compared. Fill sets the camera and light, then goes through the table and creates a separate
 * model for each pose.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>One row for each pet: idle, walking, running, two gestures, playing and sleeping.</summary>
public sealed class PetClips : FigureScene
{
    /// <summary>
    /// Size is a scale that is applied to the whole model. Each pet needs exactly ten moments to
    /// stay centred, and a clip that is listed twice shows an early and a later moment.
    /// </summary>
    static readonly (string Name, float Size, (string Clip, float Seconds)[] Moments)[] s_pets =
    [
        ("soot_cat", 1.05f, [("idle01", 1.2f), ("walk_front", .1f), ("run", .14f), ("pet_idle_02", .36f), ("pet_idle_02", 1.2f), ("pet_idle_03", .7f),
            ("pet_idle_03", 1.4f), ("pet_play", .6f), ("pet_play", 1.04f), ("pet_sleep", 1)]),
        ("gate_puppy", 1.05f, [("idle01", 1.2f), ("walk_front", .1f), ("run", .14f), ("pet_idle_02", .2f), ("pet_idle_02", 1.2f), ("pet_idle_03", .6f),
            ("pet_idle_03", 1.6f), ("pet_play", .5f), ("pet_play", .86f), ("pet_sleep", 1)]),
        ("umbrella_frog", .95f, [("idle01", 1.2f), ("walk_front", .1f), ("run", .28f), ("pet_idle_02", .6f), ("pet_idle_02", 1.2f), ("pet_idle_03", .8f),
            ("pet_idle_03", 1.6f), ("pet_play", .22f), ("pet_play", .9f), ("pet_sleep", 1)]),
        ("button_jackdaw", 1.15f, [("idle01", .6f), ("walk_front", .1f), ("run", .1f), ("pet_idle_02", .5f), ("pet_idle_02", 1.1f), ("pet_idle_03", 1.1f),
            ("pet_idle_03", 1.9f), ("pet_play", .4f), ("pet_play", .74f), ("pet_sleep", 1)]),
        ("young_jackdaw", 1.5f, [("idle01", .6f), ("walk_front", .1f), ("run", .1f), ("pet_idle_02", .4f), ("pet_idle_02", 1.1f), ("pet_idle_03", .3f),
            ("pet_idle_03", .5f), ("pet_play", .74f), ("pet_play", 1.3f), ("pet_sleep", 1)]),
    ];

    protected override void Fill(Node world)
    {
        Look(world, new(0, 11, -28), new(0, 0, 0), 11f);
        // Look comes first, because the camera is expected below `world` here.
        Camera camera = world.GetBelow<Camera>()!;
        (camera.Clear, camera.Background) = (ClearMode.Color, new(.79f, .74f, .62f));
        Lighting.Apply(new());
        for (int row = 0; row < s_pets.Length; row++)
        {
            var (name, size, moments) = s_pets[row];
            for (int i = 0; i < moments.Length; i++)
            {
                // Columns run from x -4.59 to 4.59, and the fifth row lies at y -2.79. The empty
                // clip name leaves the choice of animation to Pose below.
                Node pet = Unit($"pet/{name}/{name}_ingame", world, new((i - 4.5f) * 1.02f, 1.85f - row * 1.16f, 0), -42, "");
                pet.LocalScale = new(size);
                Pose(pet, moments[i].Clip, moments[i].Seconds);
            }
        }
    }
}
