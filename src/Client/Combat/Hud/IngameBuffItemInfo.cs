using Ardo.Data;
using buff_meta;

namespace Ardo.Combat;

/// <summary>One buff: its picture, how often it counts, and how long it lasts.</summary>
public sealed class IngameBuffItemInfo : Component
{
    const int HOURS = 51029, MINUTES = 50201, SECONDS = 50223;

    public Sprite m_sprIcon = null!;

    /// <summary>Covers the part of the time that has passed.</summary>
    public Sprite m_sprTimer = null!;

    public Label m_lbTimer = null!, m_lbStackCount = null!;

    BuffInfo.BuffItem? m_buffItem;

    public int MetaId => m_buffItem?.buffInfo2.Buff_meta_id ?? 0;

    public void SetEmpty()
    {
        StopRoutines();
        m_buffItem = null;
        Node.Active = false;
    }

    public void SetBuff(BuffInfo.BuffItem item)
    {
        m_buffItem = item;
        Node.Active = true;
        m_sprIcon.SpriteName = MetaTable.Instance.Get<buff_data>(MetaId)?.IconPath.Trim() ?? "";
        m_lbStackCount.Active = item.buffInfo2.Stack_count > 1;
        m_lbStackCount.Text = $"{item.buffInfo2.Stack_count}";
        StopRoutines();
        StartRoutine(coSetTime(item));
    }

    /// <summary>Hours, minutes or seconds, whichever is the largest that is not over.</summary>
    internal static string Format(TimeSpan left) =>
        left.TotalHours >= 1 ? LocalizeText.Translation(HOURS, (int)left.TotalHours)
        : left.TotalMinutes >= 1 ? LocalizeText.Translation(MINUTES, (int)left.TotalMinutes)
        : LocalizeText.Translation(SECONDS, (int)left.TotalSeconds);

    IEnumerator coSetTime(BuffInfo.BuffItem item)
    {
        m_lbTimer.Text = "";
        m_sprTimer.FillAmount = 0;
        if (item.dtEndTime == DateTime.MaxValue) yield break;
        int whole = MetaTable.Instance.Get<buff_data>(MetaId)?.Level_data_list?.Find(level => level.Level == item.buffInfo2.Buff_level)?.Duration_time ?? item.buffInfo2.Duration_time;
        while (item.GetRemainTS() is { Ticks: > 0 } left)
        {
            if (whole > 0) m_sprTimer.FillAmount = 1 - (float)(left.TotalMilliseconds / whole);
            m_lbTimer.Text = Format(left);
            m_lbTimer.Color = left.TotalMinutes < 1 ? ConfigData.UIColor.COLOR_LEVEL_IMPOSSIBLE : Color.White;
            yield return Wait.Seconds(1);
        }
        SetEmpty();
    }
}
