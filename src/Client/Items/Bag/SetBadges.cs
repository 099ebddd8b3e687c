using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using reinforceSet_meta;

namespace Ardo.Items;

/// <summary>What all that is worn gives together, and whether the hat is seen.</summary>
public sealed class SetBadges : Component
{
    const int PIECES = 78066;

    public Sprite m_spriteSet = null!;
    public Label m_labelSetLevel = null!;

    /// <summary>For gear and for jewellery.</summary>
    public List<Sprite> m_listSpritePrefix = [];

    public List<Label> m_listLabelPrefix = [];
    public Sprite m_spriteHideHelmet = null!;

    static readonly Color s_on = new(1, 0.718f, 0.31f), s_off = new(0.561f, 0.722f, 0.659f);

    static Equip Worn => DataManager.Instance.Access<Equip>();

    public void Refresh()
    {
        reinforceSet_data? set = InventoryManager.GetReinfoceSetMetas(InventoryManager.GetMinUpgradeLevel()).Now;
        Show(m_spriteSet, m_labelSetLevel, set is null ? "" : $"+{set.Set_Level}");
        for (int i = 0; i < m_listSpritePrefix.Count; i++)
        {
            InventoryManager.PrefixData look = InventoryManager.GetPrefixMeta((InventoryManager.ePREFIX_TYPE)i);
            Show(m_listSpritePrefix[i], m_listLabelPrefix[i], look.IsApplied ? LocalizeText.Translation(PIECES, look.nPrefixMaxCount) : "");
        }
        m_spriteHideHelmet.SpriteName = Worn.DisableHelmet ? "mark_eye_off" : "mark_eye";
    }

    /// <summary>What gives nothing yet stays dim, and tells what it would give.</summary>
    static void Show(Sprite sign, Label label, string text)
    {
        label.Text = text;
        label.Active = text != "";
        sign.Color = text != "" ? s_on : s_off;
    }

    [Bound]
    void OnClickSetButton() => UIManager.Instance?.Open<PopUpUpgradeSet, PopUpUpgradeSet.PopUpUpgradeSetParam>(
        eUI_TYPE.PopUpUpgradeSet, new(InventoryManager.GetMinUpgradeLevel(), eUI_TYPE.Inventory));

    [Bound]
    void OnClickPrefixButton() => UIManager.Instance?.Open(eUI_TYPE.PopUpPrefixSet);

    /// <summary>The realm tells everybody who sees the player, also himself.</summary>
    [Bound]
    void OnClickHideHelment() => NetworkManager.Instance?.cq_costume_equip(new costume_equip_Info
    {
        Costume_equips = Worn.CloneCostumes(), System_costume_meta_id = Worn.GetSystemCostume(),
        Disabled_helmet = !Worn.DisableHelmet, Disabled_all_costume = Worn.AllDisableCostume,
    });
}
