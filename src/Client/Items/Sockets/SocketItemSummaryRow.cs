/*
 * Fills one row of a summary that mixes headings, set effects and socket items. A heading title
 * other than 0 is handled first and returns early; after that, a set found for the row's set id
 * means a set effect, and none means a socket item. Both paths set or hide each optional part, so
 * a refilled row keeps nothing of its previous content.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Items;

/// <summary>Shows a set effect or a socket item with its stats.</summary>
public sealed class SocketItemSummaryRow : Row<SocketItemSummary>
{
    static readonly Color s_heading = new(1, 0xB7 / 255f, 0x4F / 255f);

    const int WORN = 78605, RESTS = 78090, POWER = 78080;

    public Sprite m_sign = null!;
    public ItemSlotUI m_slot = null!, m_gear = null!;
    public Label m_name = null!, m_values = null!, m_power = null!;

    /// <summary>The socket item's random options with their grades.</summary>
    public RowPool<RandomOption> m_options = null!;

    protected override void OnCreated()
    {
        m_slot.m_tooltip?.Enabled = false;
        m_gear.m_tooltip?.Enabled = false;
    }

    protected override void Show(SocketItemSummary row)
    {
        m_power.Text = row.IsInactive ? LocalizeText.Translation(RESTS) : LocalizeText.Translation(POWER, UiFormat.Number(row.Power));
        m_slot.Node.Active = row.Jewel.IsValid;
        if (row.Heading.Title != 0)
        {
            m_sign.Active = m_gear.Node.Active = false;
            // Cleared here because the return below skips the later fill.
            m_options.Fill([]);
            (m_name.Text, m_values.Text) = (LocalizeText.Translation(row.Heading.Title), LocalizeText.Translation(row.Heading.Words));
            m_name.Color = s_heading;
            return;
        }
        itemset_meta.itemset_data? watch = SocketItems.SetOf(row.SetId);
        m_sign.Active = watch is not null;
        m_sign.SpriteName = watch?.Icon_name ?? "";
        if (watch is null) m_slot.Set(row.Jewel);
        else m_slot.SetEmpty();
        // Only a row that names the equipment holding its socket item shows this second slot.
        m_gear.Node.Active = row.Gear.IsValid;
        if (row.Gear.IsValid) m_gear.Set(row.Gear);
        m_name.Text = watch is null ? SocketItems.NameOf(row.Jewel)
            : LocalizeText.Translation(WORN, watch.ItemsetName, row.Count, SocketItems.StepCount(watch));
        m_name.Color = watch is null ? GameDataFunc.GetItemGradeColor((ItemGrade_e)row.Jewel.Grade) : ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL;
        m_options.Fill(watch is null ? row.Jewel.RandomOption : []);
        // A set lists each step reached so far: 2 items of a 3-step set give 1S and 2S. The
        // minimum matters because StepOf caps the count too, so 4 items would otherwise repeat the
        // third step as 4S.
        m_values.Text = watch is null ? Write(row.Jewel.GetAbliityList())
            : string.Join("   ", Enumerable.Range(1, Math.Min(row.Count, SocketItems.StepCount(watch))).Select(step =>
                $"[8FB8A8]{step}S[-] {Write(SocketItems.StepOf(watch, step))}"));
    }

    static string Write(List<ItemManager.Ability> abilities) => string.Join("   ", StatLine.Of(abilities).Select(line => $"{line.Title} {line.Text}"));
}
