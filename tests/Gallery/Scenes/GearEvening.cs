namespace Ardo.Gallery.Scenes;

/// <summary>The armour sets for levels 11 to 30 with the second weapons, in the evening, so that glowing parts can be checked.</summary>
public sealed class GearEvening : Gear
{
    protected override void Fill(Node world)
    {
        Place("character_lobby", world);
        Look(world, new(0, 1.9f, -7.3f), new(0, 1.34f, 0), 38);
        for (int i = 0; i < Jobs.Length * 2; i++)
        {
            bool behind = i % 2 == 1;
            float x = (i / 2 - 2) * 1.38f + (behind ? .62f : 0);
            Pose(Dressed(Jobs[i / 2], female: i % 4 is 0 or 3, behind ? 6 : 5, world, new(x, 0, behind ? .9f : -.5f), 6 * x, second: true),
                i is 0 or 3 ? "standing_idle01" : behind ? "idle01" : "select_idle", .3f);
        }
    }
}
