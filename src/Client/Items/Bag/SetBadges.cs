using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using reinforceSet_meta;

namespace Ardo.Items;

/// <summary>Shows the active set effects of the worn equipment, and whether the helmet is visible.</summary>
public sealed class SetBadges : Component
{
    const int PIECES = 78066;

    public Sprite m_spriteSet = null!;
    public Label m_labelSetLevel = null!;

    /// <summary>Icons of the set effects for armour and for accessories.</summary>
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

    /// <summary>Shows a set effect; inactive ones are dimmed.</summary>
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

    /// <summary>Switches the helmet's visibility on the server, which informs all players in range including this one.</summary>
    [Bound]
    void OnClickHideHelment() => NetworkManager.Instance?.cq_costume_equip(new costume_equip_Info
    {
        Costume_equips = Worn.CloneCostumes(), System_costume_meta_id = Worn.GetSystemCostume(),
        Disabled_helmet = !Worn.DisableHelmet, Disabled_all_costume = Worn.AllDisableCostume,
    });
}
