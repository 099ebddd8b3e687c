/*
 * Opens the sea fishing window after giving the player bait and setting the trip, so that the
 * window finds both in place.
 */
using ardo_define;
using Ardo.Content;
using Ardo.Data;

namespace Ardo.Gallery;

/// <summary>The map of the sea fishing, with the boat in the harbour and at sea.</summary>
static class SeaFishingSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Sea", (ui, _) => Open(ui, 0)),
        ("Sea.Out", (ui, _) => Open(ui, 903)),
    ];

    static void Open(UIManager ui, int place)
    {
        long now = Clock.UtcNow.Ticks;
        DataManager.Instance.Access<ServerTime>().p_ServerTime = now;
        Item items = DataManager.Instance.Access<Item>();
        foreach ((int bait, int count) in (ReadOnlySpan<(int, int)>)[(30000500, 24), (30000501, 3)])
            items.InsertElement(new ItemInfo { Item_db_id = bait, Item_meta_id = bait, Item_count = count }, bNew: false);
        // Place 0 stands for no trip and gives an empty list. Any other value is used as the
        // recipe id of a trip that starts at the server time set above, so the full 47 minutes are
        // left.
        DataManager.Instance.Access<Making>().SetSeaFishing(place == 0
            ? [] : [new() { Db_id = 1, Recipe_meta_id = place, Start_time = now, Complete_time = now + TimeSpan.FromMinutes(47).Ticks }]);
        ui.Open<SeaFishingUI, UIEmptyParam>(eUI_TYPE.SeaFishing, default);
        ui.ShowAnswerWait(false);
    }
}
