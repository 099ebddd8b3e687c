/*
 * Opens the sleep mode and its result with made-up loot, and sets out the auto-play button in five
 * states side by side. The button isn't a window, so it is read from its template onto the stage
 * instead of being opened by the manager.
 */
using Ardo.Auto;
using ardo_define;

namespace Ardo.Gallery;

/// <summary>The windows of auto-play: the sleep mode, its result and the button.</summary>
static class AutoSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("SleepMode", (ui, _) => ui.Open<SleepModeUI, UIEmptyParam>(eUI_TYPE.SleepMode, default)),
        ("SleepModeItem", (ui, _) => ui.Open<SleepModeItemUI, SleepModeItemUI.SleepModeItemParam>(eUI_TYPE.SleepModeItem, new(
            [Thing(SampleGame.Potion, 4), Thing(SampleGame.Tonic, 1), Thing(30000031, 12), Thing(30000032, 7), Thing(SampleGame.Potion, 3)], 48210, 0, 1734))),
        ("SleepModeItem.Empty", (ui, _) => ui.Open<SleepModeItemUI, SleepModeItemUI.SleepModeItemParam>(eUI_TYPE.SleepModeItem, new([], 310, 0, 25))),
        ("AutoButton", (_, stage) =>
        {
            (eAUTO_TYPE Type, bool Plain)[] states = [(eAUTO_TYPE.None, false), (eAUTO_TYPE.Quest, false), (eAUTO_TYPE.Battle, false),
                (eAUTO_TYPE.Battle, true), (eAUTO_TYPE.Move, false)];
            for (int i = 0; i < states.Length; i++)
            {
                InGameInfoAutoButton button = Scene.Read("bundle/ui/auto/auto_button", stage).Get<InGameInfoAutoButton>()!;
                // Centres the five buttons around 0, from -260 to 260 in steps of 130.
                button.Node.LocalPosition = new((i - 2) * 130, 0, 0);
                // This flag belongs to the shared manager, so it is set for each button before its
                // slots are.
                AutoPlayManager.Instance.IsNoneAutoSkill = states[i].Plain;
                button.m_objOn.Active = states[i].Type != eAUTO_TYPE.None;
                foreach (InGameInfoAutoSlot slot in button.m_listAutoSlot) slot.SetSlot(states[i].Type);
            }
            // Resets the shared flag, whatever the last state was, so that later samples don't
            // inherit it.
            AutoPlayManager.Instance.IsNoneAutoSkill = false;
        }),
    ];

    /// <summary>
    /// The item's id also serves as its database id, so the two potion entries of 4 and 3 above
    /// have the same one.
    /// </summary>
    static ItemInfo Thing(int item, int count) => new() { Item_db_id = item, Item_meta_id = item, Item_count = count };
}
