using Ardo.Data;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Items;

/// <summary>Shows a set effect or a socket item with its stats.</summary>
public sealed class SocketItemSummaryRow : Row<SocketItemSummary>
{
    const int WORN = 78605, RESTS = 78090, POWER = 78080;

    public Sprite m_sign = null!;
    public ItemSlotUI m_slot = null!;
    public Label m_name = null!, m_values = null!, m_power = null!;

    /// <summary>The socket item's random options with their grades.</summary>
    public RowPool<RandomOption> m_options = null!;

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;

    protected override void Show(SocketItemSummary row)
    {
        itemset_meta.itemset_data? watch = SocketItems.SetOf(row.SetId);
        m_sign.Active = watch is not null;
        m_sign.SpriteName = watch?.Icon_name ?? "";
        if (watch is null) m_slot.Set(row.Jewel);
        else m_slot.SetEmpty();
        m_name.Text = watch is null ? SocketItems.NameOf(row.Jewel)
            : LocalizeText.Translation(WORN, watch.ItemsetName, row.Count, SocketItems.StepCount(watch));
        m_name.Color = watch is null ? GameDataFunc.GetItemGradeColor((ItemGrade_e)row.Jewel.Grade) : ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL;
        m_options.Fill(watch is null ? row.Jewel.RandomOption : []);
        m_values.Text = string.Join("   ", StatLine.Of(watch is null ? row.Jewel.GetAbliityList() : row.Abilities).Select(line => $"{line.Title} {line.Text}"));
        m_power.Text = row.IsInactive ? LocalizeText.Translation(RESTS) : LocalizeText.Translation(POWER, UiFormat.Number(row.Power));
    }
}
