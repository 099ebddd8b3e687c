/*
 * Fills one row of the buff list with a step's label, the time after which it is reached, and the
 * buff's effect and duration at that level. HotSpotBuffInfoUI makes the steps and chooses the one
 * the player has reached, which turns on the row's mark.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using buff_meta;

namespace Ardo.World;

/// <summary>A step of a hot spot's buff: after how much time it is reached, and what it does.</summary>
public sealed class HotSpotBuffInfoItem : Row<HotSpotBuffInfoItem.Step>
{
    const int STEP = 51860, LAST_STEP = 51861, LASTS = 51863, AFTER = 88650, MINUTE_MS = 60_000;

    public Label m_lbStep = null!, m_lbAfter = null!, m_lbBuffDesc = null!;
    public Node m_objReached = null!;

    static readonly Color s_last = new(125 / 255f, 203 / 255f, 0);

    public readonly record struct Step(buff_data Buff, int Level, int Seconds, bool IsLast);

    Color m_color;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Show overwrites this colour for the last step, so it is kept here to restore it for
        // other steps.
        m_color = m_lbStep.Color;
    }

    protected override void Show(Step step)
    {
        m_lbStep.Text = step.IsLast ? LocalizeText.Translation(LAST_STEP) : LocalizeText.Translation(STEP, step.Level);
        m_lbStep.Color = step.IsLast ? s_last : m_color;
        m_lbAfter.Text = LocalizeText.Translation(AFTER, UiFormat.Clock(step.Seconds));
        // Levels count from 1 and the list from 0, so level 3 reads entry 2. The division drops
        // the rest: 90,000 ms give 1 minute.
        int minutes = step.Buff.Level_data_list[step.Level - 1].Duration_time / MINUTE_MS;
        m_lbBuffDesc.Text = $"{BuffManager.GetBuffDescription(step.Buff, step.Level)}\n{LocalizeText.Translation(LASTS, minutes)}";
    }

    protected override void ShowChosen(bool chosen) => m_objReached.Active = chosen;
}
