using Ardo.Data;
using buff_meta;
using static Ardo.Combat.BuffInfo;

namespace Ardo.Combat;

/// <summary>One buff in a buff bar: icon, stack count, level and remaining time.</summary>
public sealed class IngameBuffItemInfo : Component
{
    const int HOURS = 51029, MINUTES = 50201, SECONDS = 50223;

    public Sprite m_sprIcon = null!;

    /// <summary>Covers the icon in proportion to the time that has passed.</summary>
    public Sprite m_sprTimer = null!;

    public Label m_lbTimer = null!, m_lbStackCount = null!, m_lbLevel = null!;

    /// <summary>Receives the clicks on the buff.</summary>
    public Button m_objDetailInfo = null!;

    public Node m_objSelect = null!;

    UnionSkillBuffItem? m_buffItem;
    Action<int, int, List<int>?>? m_OnClick;

    /// <summary>Id of the buff; 0 for the union skills (buffs shared by the characters of an account).</summary>
    public int MetaId => m_buffItem?.buffInfo2.Buff_meta_id ?? 0;

    /// <summary>Shows the buffs in a row of slots; missing slots are copied from <paramref name="template"/>.</summary>
    public static void Fill(
        List<IngameBuffItemInfo> slots, IngameBuffItemInfo template, Grid grid, List<UnionSkillBuffItem> entries,
        Action<int, int, List<int>?> onClick)
    {
        while (slots.Count < entries.Count)
        {
            slots.Add(template.Node.Copy(grid.Node).Get<IngameBuffItemInfo>()!);
            slots[^1].Initialize(onClick);
        }
        for (int i = 0; i < slots.Count; i++)
        {
            if (i < entries.Count) slots[i].SetBuff(entries[i]);
            else slots[i].SetEmpty();
        }
        grid.Reposition();
    }

    public void Initialize(Action<int, int, List<int>?> onClick)
    {
        m_OnClick = onClick;
    }

    public void SetSelect(bool bSelect) => m_objSelect.Active = bSelect;

    public void SetEmpty()
    {
        StopRoutines();
        m_buffItem = null;
        Node.Active = false;
    }

    public void SetBuff(UnionSkillBuffItem item)
    {
        m_buffItem = item;
        Node.Active = true;
        buff_data? row = MetaTable.Instance.Get<buff_data>(MetaId);
        m_sprIcon.SpriteName = item.AbilityList is null
            ? row?.IconPath?.Trim() ?? ""
            : ConfigManager.Instance.config.UnionSkill_icon;
        m_lbStackCount.Active = item.buffInfo2.Stack_count > 1;
        m_lbLevel.Text = item.AbilityList is null ? $"{item.buffInfo2.Buff_level}" : "1";
        m_lbStackCount.Text = $"{item.buffInfo2.Stack_count}";
        Run();
    }

    /// <summary>Returns the time in its largest unit: hours, minutes or seconds, rounded down.</summary>
    internal static string Format(TimeSpan left) =>
        left.TotalHours >= 1 ? LocalizeText.Translation(HOURS, (int)left.TotalHours)
        : left.TotalMinutes >= 1 ? LocalizeText.Translation(MINUTES, (int)left.TotalMinutes)
        : LocalizeText.Translation(SECONDS, (int)left.TotalSeconds);

    /// <summary>Starts the countdown of a buff that was set while the bar was hidden.</summary>
    protected override void OnEnabled() => Run();

    void Run()
    {
        StopRoutines();
        if (m_buffItem is { } item && Node.ActiveInTree) StartRoutine(coSetTime(item), keep: true);
    }

    [Bound]
    void OnClick() => m_OnClick?.Invoke(MetaId, m_buffItem?.buffInfo2.Buff_level ?? 0, m_buffItem?.AbilityList);

    IEnumerator coSetTime(BuffItem item)
    {
        m_lbTimer.Text = "";
        m_sprTimer.FillAmount = 0;
        if (item.dtEndTime == DateTime.MaxValue) yield break;
        List<BuffLevelData>? levels = MetaTable.Instance.Get<buff_data>(MetaId)?.Level_data_list;
        int whole = levels?.Find(level => level.Level == item.buffInfo2.Buff_level)?.Duration_time ?? item.buffInfo2.Duration_time;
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
