/*
 * Puts the fishing panel into fixed states for the gallery, each reached by a named action. All
 * actions start with GoToTheWater, which stocks the bag, picks the bait, enters a fishing spot and
 * returns the panel; an action then presses a button or sets the rest itself. The bag, the player
 * and the fishing manager are shared, so what one sample sets is still there for the next.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using Ardo.World;
using ardo_define;

namespace Ardo.Gallery;

/// <summary>The fishing panel with bait and hook.</summary>
static class FishingSamples
{
    const int Dumpling = 30000501, Worm = 30000500, Hook = 30000505;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Fishing", (ui, _) => GoToTheWater(ui)),
        ("Fishing.Bait", (ui, _) => Press(GoToTheWater(ui).m_btnBaitSlot)),
        ("Fishing.NoHook", (ui, _) =>
        {
            InGameInfoFishing panel = GoToTheWater(ui, hook: false);
            Press(panel.m_btnHook);
        }),
        ("Fishing.Bite", (ui, _) =>
        {
            InGameInfoFishing panel = GoToTheWater(ui);
            (panel.m_btnStartFishing.Active, panel.m_btnEndFishing.Active) = (false, true);
            FishingManager.Instance!.SetFishingRateIndex(0);
            panel.Node.GetAll<UI_FishingProgress>(below: true, inactive: true)[0].Set();
            MessageSender.Instance.GameEnableFishingCatch(true);
        }),
    ];

    static void Press(Button button) => button.Clicked.Invoke();

    static InGameInfoFishing GoToTheWater(UIManager ui, bool hook = true)
    {
        Item items = DataManager.Instance.Access<Item>();
        // Without a hook the count is 0, which removes the item: an earlier sample may have left
        // five in the bag.
        foreach ((int id, int count) in (ReadOnlySpan<(int, int)>)[(Worm, 46), (Dumpling, 12), (Hook, hook ? 5 : 0)])
            if (count > 0) items.InsertElement(new ItemInfo { Item_db_id = id, Item_meta_id = id, Item_count = count }, bNew: false);
            else ItemManager.Instance.Remove([id]);
        ((IDictionary<SyncVar, int>)DataManager.Instance.Player!)[SyncVar.PC_DECOY_META_ID] = Dumpling;
        // The manager must exist before EnterFishingSpot is called on it below.
        if (FishingManager.Instance is null) new Node(nameof(FishingManager)).Add<FishingManager>().Initialize();
        ui.Open(eUI_TYPE.InGameInfo);
        FishingManager.Instance!.EnterFishingSpot(fishing_type.fishing);
        return ((UIBase2D)ui.GetUI(eUI_TYPE.InGameInfo)!).Node.GetBelow<InGameInfoBottom>()!.m_FishingInfo;
    }
}
