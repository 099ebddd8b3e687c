/*
 * Shows what summoning a boss costs and hands the player's consent to a callback. Set looks up the
 * gimmick, keeps it with the callback and writes the title, then ShowPrice fills in the item and
 * count. ShowPrice runs again on inventory messages, so the button follows what the player holds.
 * OnClickOk spends nothing itself; it closes the window and invokes the callback.
 */
using activate_meta;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using gimmick_meta;
using item_meta;
using spawner_meta;
using spawnerList_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>Asks whether to summon a boss, and shows which items that costs.</summary>
public sealed class BossSummonUI : UIBase2D, IUIParam<BossSummonUI.Param>
{
    const int CALL = 23405;

    public Label m_lbTitle = null!;
    public Label m_lbItemName = null!;
    public Label m_lbCount = null!;
    public ItemIcon m_Item = null!;
    public Button m_btnOk = null!;
    public Button m_btnCancel = null!;

    /// <summary>Shown instead of the button if the player doesn't have enough items.</summary>
    public Node m_objDisable = null!;

    Action? m_onEvent;
    gimmick_data? m_gimmick;

    public override eUI_TYPE GetUIType() => eUI_TYPE.BossSummon;

    public override void Initialize() => On<Message.InventoryUpdateItemList>(ShowPrice);

    public override void Destroy() => m_onEvent = null;

    public void Set(Param param)
    {
        if (MetaTable.Instance.Get<gimmick_data>(param.nGimmickMetaID) is not { } gimmick)
        {
            SelfClose();
            return;
        }
        (m_onEvent, m_gimmick) = (param.onEvent, gimmick);
        m_lbTitle.Text = LocalizeText.Translation(CALL, BossOf(gimmick)?.Meta_name ?? "");
        ShowPrice();
    }

    void ShowPrice()
    {
        // An inventory message can come before Set has stored a gimmick.
        if (m_gimmick is not { } gimmick) return;
        item_data? item = MetaTable.Instance.Get<item_data>(gimmick.Item_meta_condition);
        int held = ItemManager.GetItemTotalCount(gimmick.Item_meta_condition);
        bool enough = held >= gimmick.Cost_item_count;
        m_lbItemName.Text = item?.ItemName ?? "";
        // Only a held count that is too low gets the markup: 3 of 5 gives ([FF2403FF]3[-]/5), 5 of
        // 5 gives (5/5).
        m_lbCount.Text = string.Format("({0}/{1})", enough ? held : $"[FF2403FF]{held}[-]", gimmick.Cost_item_count);
        m_Item.Set(item);
        m_btnOk.Active = enough;
        m_objDisable.Active = !enough;
    }

    /// <summary>Returns the first boss that appears when the object is used; null for none.</summary>
    static unit_data? BossOf(gimmick_data gimmick)
    {
        MetaTable tables = MetaTable.Instance;
        // Follows the ids from activation to spawner list, first spawner and unit. A missing link
        // passes id 0 to the next lookup instead of throwing.
        activate_info? call = tables.Get<activate_data>(gimmick.Activate_meta_id)?.Data?.Find(entry => entry.Active_type == ActiveType_e.SpawnerListOn);
        int spawner = tables.Get<spawnerList_data>(call?.Meta_id ?? 0)?.Spawners?.FirstOrDefault()?.Spawner_meta_id ?? 0;
        return tables.Get<unit_data>(tables.Get<spawner_data>(spawner)?.Unit_meta_id ?? 0);
    }

    [Bound]
    void OnClickOk()
    {
        // Read before closing, because Destroy sets the field to null.
        Action? call = m_onEvent;
        SelfClose();
        call?.Invoke();
    }

    public readonly record struct Param(int nGimmickMetaID, Action? onEvent);
}
