using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Shows a material with the number that the player has and the required number.</summary>
public sealed class WorkbenchMaterialRow : Row<WorkbenchMaterial>
{
    const int HELD = 79014;

    public ItemSlotUI m_slot = null!;
    public Label m_name = null!, m_count = null!;
    public Sprite m_sign = null!;
    public Node m_way = null!;
    public Toggle m_use = null!;
    public Bar m_bar = null!;

    /// <summary>Shown if a click removes the selected material.</summary>
    public Node m_objClose = null!;

    protected override void OnCreated()
    {
        // The row itself handles clicks, so the icon needs no tooltip.
        m_slot.m_tooltip?.Enabled = false;
        m_use.Changed.Add(OnUse);
    }

    protected override void Show(WorkbenchMaterial good)
    {
        if (good.MaterialItem.IsValid) m_slot.Set(good.MaterialItem);
        else if (good.Next is { } next) m_slot.Set(next, next.Grade, 0, 0);
        else if (good.MetaId != 0) m_slot.Set(good.MetaId, MetaTable.Instance.Get<item_data>(good.MetaId)?.Grade ?? 0, 0, 0);
        else m_slot.SetEmpty();
        m_slot.SetCount(0);
        m_sign.SpriteName = good.Sign;
        m_sign.Active = good.Sign != "";
        m_name.Text = good.Name;
        m_way.Active = good.Next is not null;
        m_count.Text = CountOf(good);
        m_bar.Active = good.Share is not null;
        m_bar.Value = good.Share ?? 0;
        m_objClose.Active = good is { MaterialItem.IsValid: true, Press: not null, Used: null };
        m_use.Active = good.Used is not null;
        m_use.Set(good.Used == true, notify: false);
    }

    static string CountOf(WorkbenchMaterial good)
    {
        if (good.IsGauge) return UiFormat.Ratio(good.Held, good.Needed);
        if (good.Needed > 0) return UiFormat.Price(good.Held, good.Needed);
        return good.MetaId != 0 ? LocalizeText.Translation(HELD, UiFormat.Number(good.Held)) : "";
    }

    /// <summary>Calls the material's action or, if it has none, shows where the material is available.</summary>
    [Bound]
    void OnPress()
    {
        if (Data.Press is { } press) press();
        else if (Data.MetaId != 0) ItemDetailInfoUI_Making.Show(MetaTable.Instance.Get<item_data>(Data.MetaId));
    }

    // The page decides whether the material is used, so the toggle is reset and changes only with the new preview.
    void OnUse()
    {
        if (m_use.Value == (Data.Used == true)) return;
        m_use.Set(Data.Used == true, notify: false);
        OnPress();
    }
}
