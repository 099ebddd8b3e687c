using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The stage that shows up to four players after a finished dungeon, here in the "abyss".</summary>
public sealed class CellarDone() : CellarScene("abyss")
{
    const float Turn = 162;

    // Positions of the players, as on the stage that the content builder makes.
    static readonly Vector3[] Places = [new(-.75f, .44f, .25f), new(.75f, .44f, .25f), new(-2.15f, .44f, -.2f), new(2.15f, .44f, -.2f)];

    protected override void People(Node world)
    {
        Node stage = new("stage", world) { Position = Round(-18, 16.6f, -12), LocalAngles = new(0, Turn, 0) };
        (JobType_e Job, bool Female, string Clip, float At)[] party =
            [(JobType_e.Warrior, false, "standing_idle01", .3f), (JobType_e.Sorceress, true, "standing_idle01", 1.2f),
                (JobType_e.Cleric, true, "standing_idle01", .8f), (JobType_e.Archer, false, "standing_idle01", .1f)];
        for (int i = 0; i < party.Length; i++) Hero(party[i].Job, party[i].Female, 1, stage, Places[i], 180 + Places[i].X * -4, party[i].Clip, party[i].At);
        Vector3 At(float x, float y, float z) => stage.Position + Vector3.Transform(new(x, y, z), SpaceMath.Euler(0, Turn, 0));
        Look(world, At(-1.1f, 1.8f, 7.8f), At(.1f, 2.35f, 0), 48);
    }
}
