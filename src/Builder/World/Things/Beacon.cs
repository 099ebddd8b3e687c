/*
 * Builds a tower about the Y axis from the bottom up: the wall, its stones, a band of diamonds,
 * then posts, roof, flames and a lamp. Each index taken from mesh.Here marks where a group begins,
 * so that Smooth can treat it with an angle of its own. Groups must therefore be smoothed before
 * the next one is added.
 */
namespace Ardo.Builder.World;

/// <summary>The beacon on its tower: the light that the whole land is kept by.</summary>
public static class Beacon
{
    public static void Build(MeshBuilder mesh)
    {
        static Vector3[] Round(float y, float radius, int points = 14) => Ring(new(0, y, 0), radius, radius, points);
        // Each ring has the colour at the same place in the second list, so both lists must keep
        // the same length.
        mesh.Loft(
            [Round(-2, 3.3f), Round(.4f, 2.9f), Round(3, 2.35f), Round(10, 1.85f), Round(16, 1.7f), Round(16.8f, 2.5f), Round(17.6f, 2.6f)],
            [StoneDark * .9f, StoneDark, Stone * .95f, Stone * 1.05f, Stone * 1.15f, Stone * 1.2f, Stone * 1.25f]);
        mesh.Smooth(0, 40);
        int stones = mesh.Here;
        var dice = new Dice(6);
        // Only the most detailed mesh, with Detail 0, gets the single stones.
        for (int i = 0; i < (mesh.Detail == 0 ? 70 : 0); i++)
        {
            float y = dice.Range(.4f, 15.4f);
            // Follows the rings of the wall above, so a change there must be repeated here. At a
            // height of 6.5, halfway between 3 and 10, the radius is 2.1.
            float radius = y < 3 ? Lerp(2.9f, 2.35f, (y - .4f) / 2.6f) : y < 10 ? Lerp(2.35f, 1.85f, (y - 3) / 7) : Lerp(1.85f, 1.7f, (y - 10) / 6);
            var d = Direction(dice.Range(0, 360), 0);
            // The factor .985 sets the stone slightly into the wall.
            Trim.SetStone(mesh, d * radius * .985f + new Vector3(0, y, 0), d, dice.Range(.22f, .42f), dice.Range(.12f, .2f), .06f, Mix(Stone, Plaster, dice.Next() * .6f) * dice.Range(.88f, 1.08f));
        }
        mesh.Smooth(stones, 25);
        for (int i = 0; i < 10; i++)
        {
            // Ten steps of 36 degrees close the circle.
            var (a, b) = (Direction(i * 36, 0) * 2.6f, Direction(i * 36 + 36, 0) * 2.6f);
            Trim.Diamonds(mesh, b + new Vector3(0, 17.15f, 0), a + new Vector3(0, 17.15f, 0), Unit(a + b), .5f, Coral, Ivory, 2);
        }
        int lamp = mesh.Here;
        for (int i = 0; i < 6; i++)
        {
            var post = Direction(i * 60, 0) * 2.1f;
            // The posts begin below the upper rim at 17.6 and end above the lower edge of the roof
            // at 20.9, so no gap shows.
            mesh.Beam(post + new Vector3(0, 17.5f, 0), post * .95f + new Vector3(0, 21, 0), .14f, .14f, post, Wood, WoodLight);
        }
        mesh.Loft([Round(20.9f, 2.9f, 12), Round(21.1f, 3.05f, 12), Round(22.6f, 1.5f, 12), Round(24.6f, .12f, 12), Round(25.4f, .02f, 12)], [WoodDark, Teal * .7f, Teal, Teal * 1.15f, Gold]);
        mesh.Smooth(lamp, 30);
        Camp.Flames(mesh, new(0, 17.7f, 0), 3.3f, .95f);
        mesh.Lamps.Add((new(0, 19, 0), 6));
    }
}
