using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using ability_meta;
using reinforceSet_meta;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Items;

/// <summary>Shows the current and the next set effect of reinforced equipment, with buttons to the reinforcement window and to the inventory.</summary>
public sealed class PopUpUpgradeSet : UIBase2D, IUIParam<PopUpUpgradeSet.PopUpUpgradeSetParam>
{
    const int NONE_YET = 50873, NO_MORE = 50874, SET = 50875, REACHED = 78203, POWER = 78209, RESTS = 78090;

    public Label m_level = null!, m_power = null!, m_labelNow = null!, m_labelNext = null!;
    public RowPool<StatLine> m_nowInfo = null!, m_nextInfo = null!;
    /// <summary>The worn items with their reinforcement levels and the combat power that these levels add.</summary>
    public RowPool<ItemFact> m_pieces = null!;

    public Node m_btnGoSmelt = null!, m_btnGoInventory = null!;

    /// <summary>Shown in place of the button while reinforcing is locked.</summary>
    public Node m_objNotGoSmelt = null!;

    eUI_TYPE m_eUIType;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PopUpUpgradeSet;

    public void Set(PopUpUpgradeSetParam param)
    {
        m_eUIType = param.eUIType;
        (reinforceSet_data? now, reinforceSet_data? next) = InventoryManager.GetReinfoceSetMetas(param.nSetLevel);
        m_level.Text = LocalizeText.Translation(REACHED, param.nSetLevel);
        int pieces = EquippedItems.Effective.Sum(item => item.GetReinforcePower());
        m_power.Text = LocalizeText.Translation(POWER, UiFormat.Number(pieces), UiFormat.Number(InventoryManager.GetReinforcePower() - pieces));
        m_pieces.Fill(EquippedItems.All
            .SelectMany(item => ItemTexts.ReinforcedStatsOf(item).Prepend(new ItemFact($"{item.Name} +{item.ReinforceLevel}",
                EquippedItems.IsInactiveWeapon(item) ? LocalizeText.Translation(RESTS) : $"+{UiFormat.Number(item.GetReinforcePower())}"))));
        Show(now, NONE_YET, m_labelNow, m_nowInfo);
        Show(next, NO_MORE, m_labelNext, m_nextInfo);
        bool smelting = m_eUIType == eUI_TYPE.Smelting;
        m_btnGoInventory.Active = smelting && UIManager.Instance?.HasWindow(eUI_TYPE.Inventory) == true;
        bool isOpen = ContentsOpenManager.Instance.IsOpenContentsFromUIType(Menu.Smelting_equipupgrade);
        (m_btnGoSmelt.Active, m_objNotGoSmelt.Active) = (!smelting && isOpen, !smelting && !isOpen);
    }

    static void Show(reinforceSet_data? set, int none, Label label, RowPool<StatLine> stats)
    {
        label.Text = set is null ? LocalizeText.Translation(none) : LocalizeText.Translation(SET, set.Set_Level);
        ability_data? gives = MetaTable.Instance.Get<ability_data>(InventoryManager.GetMyReinforceSetInfo(set)?.Ability_meta_id ?? 0);
        stats.Fill(gives is null ? [] : Stat.GetStats(gives).Select(stat => new StatLine(stat.Type, "", stat.Value)));
    }

    [Bound]
    void GoSmelt() => Go(eUI_TYPE.Smelting, new SmeltingUI.SmeltingParam(SmeltingUI.ePHASE.Upgrade));

    [Bound]
    void GoInventory() => Go(eUI_TYPE.Inventory, InventoryUI.ePHASE.Item);

    // The target window may already be open behind the window that opened this popup. Then that window is closed, so that the target becomes visible.
    void Go<T>(eUI_TYPE type, T param)
    {
        UIManager? windows = UIManager.Instance;
        SelfClose();
        bool back = windows?.IsOpenUI(type) == true;
        if (back) windows!.Close(m_eUIType, bImmediate: true, bDestroy: false);
        windows?.Open<IWindow, T>(type, param);
    }

    /// <param name="nSetLevel">The reinforcement level that counts for the set effect.</param>
    /// <param name="eUIType">The window that opens this popup.</param>
    public readonly record struct PopUpUpgradeSetParam(int nSetLevel, eUI_TYPE eUIType);
}
