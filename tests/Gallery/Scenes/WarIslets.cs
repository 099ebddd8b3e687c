using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The guild war's map as the red team sees it at the start.</summary>
public sealed class WarIslets() : PlaceScene("war_islets", "fen_dusk")
{
    protected override void People(Node world)
    {
        Look(world, new(5, 3.4f, -55.2f), new(5, 2.3f, -47), 55);
        Person(JobType_e.Warrior, female: true, weapon: 1, world, new(5, -.08f, -50), 0);
    }
}
