/*
 * Draws one vehicle and turns a click on its grade button into the matching action. The first Set
 * overload stores the vehicle with its action and calls the second, which fills in the icon, name,
 * level and stars. OnClickGrade reads the stored pair, so a slot filled only through the second
 * overload keeps its earlier action, at first Begin, for which a click does nothing.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using item_meta;
using vehicle_meta;

namespace Ardo.Vehicles;

/// <summary>A vehicle's icon with its level and grade. If there are enough pieces, a button summons or upgrades the vehicle.</summary>
public sealed class VehicleSlotUI : Component
{
    const int CALL = 81511, RAISE = 81512;

    public ItemSlotUI m_slot = null!;
    public Label m_lbLevel = null!;
    public GradeStars m_gradeStar = null!;
    public Label? m_ItemName, m_lbgrade;
    public Button? m_btngrade;

    VehicleItem m_mount;
    eGradeType m_eGradeType;

    public enum eGradeType
    {
        Begin = 0,
        Summon = 1,
        Upgrade = 2,
    }

    public void Set(VehicleItem mount, eGradeType eGradeType)
    {
        (m_mount, m_eGradeType) = (mount, eGradeType);
        Set(mount.Row, mount.Mount.Grade, mount.Mount.Level);
        m_btngrade?.Active = eGradeType != eGradeType.Begin;
        m_lbgrade?.Text = LocalizeText.Translation(eGradeType == eGradeType.Summon ? CALL : RAISE);
    }

    /// <summary>Shows a vehicle with a given grade and level, such as those before or after an upgrade.</summary>
    public void Set(vehicle_data row, int nGrade, int nLevel)
    {
        // Without an item row the slot keeps showing its previous contents.
        if (MetaTable.Instance.Get<item_data>(row.Item_meta_link) is not { } thing) return;
        m_slot.Set(thing, thing.Grade, 0, 0);
        m_ItemName?.Text = thing.ItemName;
        m_ItemName?.Color = GameDataFunc.GetItemGradeColor(thing.Grade);
        // Level 12 gives "Lv.12", while level 0 leaves the label empty.
        m_lbLevel.Text = nLevel > 0 ? $"Lv.{nLevel}" : "";
        m_gradeStar.Grade = nGrade;
    }

    protected override void OnCreated()
    {
        m_slot.m_tooltip?.Enabled = false;
    }

    [Bound]
    void OnClickGrade()
    {
        // A summon is requested with the id of the stack of pieces, while an upgrade opens the
        // popup, which sends its own request.
        if (m_eGradeType == eGradeType.Summon) NetworkManager.Instance?.cq_vehicle_summon(m_mount.PieceDbId);
        else if (m_eGradeType == eGradeType.Upgrade)
            UIManager.Instance?.Open<VehicleUI_EvolutionPopup, VehicleUI_EvolutionPopup.Param>(eUI_TYPE.VehicleEvolutionPopup,
                new(m_mount.Mount.DbId, m_mount.MetaId));
    }
}
