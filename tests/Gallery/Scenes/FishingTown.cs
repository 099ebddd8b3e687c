/*
 * Places a sorceress who waits with her rod at the river, and a fishing spot before her.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>A character fishes in the river of the town "lanternhill".</summary>
public sealed class FishingTown() : PlaceScene("lanternhill", "day")
{
    protected override void People(Node world)
    {
        Look(world, new(14.4f, 2.4f, -24.2f), new(9.6f, -.2f, -29), 52);
        Node angler = Person(JobType_e.Sorceress, female: true, weapon: 1, world, new(10.7f, -.1f, -26.8f), 0);
        // The rod gets the same clip as the angler, so that hand and rod match.
        Hold(Pose(angler, "fishing_idle", 0), "dummy_lhand", "pc/common/fishing/flyrod", "fishing_idle");
        Unit("gimmick/fishing_spot/fishing_spot_ingame", world, new(10.5f, -.85f, -29.9f), 0, "idle01");
    }
}
