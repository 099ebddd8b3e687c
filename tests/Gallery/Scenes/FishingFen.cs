/*
 * Poses an archer at the water's edge, puts a rod in her left hand and sets the fishing spot
 * before her.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>A character fishes in the zone "fen".</summary>
public sealed class FishingFen() : PlaceScene("fen", "fen_day")
{
    protected override void People(Node world)
    {
        Look(world, new(-10.2f, 2.2f, -14.2f), new(-14.4f, .5f, -17.8f), 52);
        Node angler = Person(JobType_e.Archer, female: true, weapon: 1, world, new(-13.4f, .15f, -15.9f), 20);
        // Pose returns the angler, so Hold can attach the rod directly.
        Hold(Pose(angler, "fishing_loop", 0), "dummy_lhand", "pc/common/fishing/flyrod", "fishing_loop");
        Unit("gimmick/fishing_spot/fishing_spot_ingame", world, new(-14.5f, -.35f, -19), 0, "idle01");
    }
}
