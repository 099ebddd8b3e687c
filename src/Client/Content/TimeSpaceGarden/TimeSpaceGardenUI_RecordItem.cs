/*
 * Shows the points, attempts and success rate of one zone's record.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_define;
using zone_meta;

namespace Ardo.Content;

/// <summary>The player's record in one dungeon: number of runs and successes.</summary>
public sealed class TimeSpaceGardenUI_RecordItem : Row<timespace_record_info>
{
    const int STEP = 51356;

    public Label m_lbTitle = null!, m_lbStep = null!, m_lbPoint = null!, m_lbPlay = null!, m_lbRatio = null!;

    protected override void Show(timespace_record_info record)
    {
        m_lbTitle.Text = MetaTable.Instance.Get<zone_data>(record.Zone_meta_id)?.ZoneName ?? "";
        // StepOf gives -1 for an unknown step, which leaves the label empty; index 0 is shown as
        // step 1.
        m_lbStep.Text = TimeSpaceDungeon.StepOf(record.Zone_meta_id) is >= 0 and var step ? LocalizeText.Translation(STEP, step + 1) : "";
        m_lbPoint.Text = UiFormat.Number(record.Point);
        m_lbPlay.Text = UiFormat.Ratio(record.Challenge_count, record.Success_count);
        // Zero attempts are handled first to avoid a division by zero. 100L makes the product a
        // long, and the division cuts off decimals: 2 successes in 3 attempts give 66%.
        m_lbRatio.Text = record.Challenge_count == 0 ? "0%" : $"{record.Success_count * 100L / record.Challenge_count}%";
    }
}
