/*
 * Registers a gift row in the tables and then shows the reward window for its id, in that order
 * because the window is given only the id.
 */
using Ardo.Data;
using Ardo.Social;
using npcgift_meta;

namespace Ardo.Gallery;

/// <summary>The window that shows a gift from an NPC.</summary>
static class PresentSamples
{
    const int GIFT = 1, A_NAME = 20176;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } = [("LibraryBookReward", (_, _) => Show())];

    static void Show()
    {
        MetaTable.Instance.With(new npcgift_data { Meta_id = GIFT, Gift_icon = "potion_red", Tip_name_localkey = A_NAME });
        LibraryBookRewardUI.Show(new(RewardMetaId: GIFT, EmoticonMetaId: 0));
    }
}
