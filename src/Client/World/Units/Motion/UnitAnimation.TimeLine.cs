using Ardo.Combat;
using action_meta;
using hitattribute_meta;

namespace Ardo.World;

// What happens in an action, frame by frame.
public partial class UnitAnimation
{
    /// <summary>Frames.</summary>
    const int SWING = 3;

    readonly Dictionary<int, List<timelineInfo>> m_dicCurActionEvent = [];

    /// <summary>The blows of the present action by their numbers.</summary>
    readonly Dictionary<int, timeline_event> m_dicAttackEvents = [];

    int m_nPrevFrame = -1;

    /// <summary>Counts the actions, for an event may end its own or start it again.</summary>
    int m_nPlay;

    /// <summary>Something that happens in an action, with the number that it has among the blows of its skill.</summary>
    readonly record struct timelineInfo(timeline_event timelineEvent, bool bCalledEvent, int attackTimeLineIndex);

    /// <summary>A blade is on its way through the air, a little before and after it cuts.</summary>
    public bool IsCutting
    {
        get
        {
            if (m_dicAttackEvents.Count == 0) return false;
            float now = GetCurAniFrame();
            foreach (timeline_event blow in m_dicAttackEvents.Values)
                if (blow.Hit_attribute_type == HitAttributeType_e.CUT && MathF.Abs(blow.Event_frame - now) <= SWING) return true;
            return false;
        }
    }

    /// <summary>The number that the next blow of the running skill gets.</summary>
    public int TimeLineIndex { get; set; }

    public timeline_event? getAttackEvent(int index) => m_dicAttackEvents.GetValueOrDefault(index);

    /// <summary>Carries out something that happens in an action.</summary>
    protected virtual void runEvent(timeline_event row, int attackTimeLineIndex) => m_TimeLine?.Run(row, attackTimeLineIndex);

    void SetEvents(action_data action)
    {
        if (action.Events is null) return;
        foreach (timeline_event row in action.Events)
        {
            if (!m_dicCurActionEvent.TryGetValue(row.Event_frame, out List<timelineInfo>? events))
                m_dicCurActionEvent[row.Event_frame] = events = [];
            events.Add(new(row, bCalledEvent: false, TimeLineIndex));
            if (!TimelineEvent.IsAttack(row)) continue;
            m_dicAttackEvents[TimeLineIndex] = row;
            TimeLineIndex += TimelineEvent.HitsOf(row);
        }
    }

    void ClearEvents()
    {
        m_dicCurActionEvent.Clear();
        m_dicAttackEvents.Clear();
        (m_nPrevFrame, m_nPlay) = (-1, m_nPlay + 1);
    }

    void resetCurActionEvent()
    {
        foreach (List<timelineInfo> events in m_dicCurActionEvent.Values)
            for (int i = 0; i < events.Count; i++) events[i] = events[i] with { bCalledEvent = false };
    }

    /// <summary>What is written for the clip's very end, or for later, never happens.</summary>
    int LastFrame => m_AniState is { } state ? Math.Max(0, (int)MathF.Ceiling(MathF.Round(state.Length * FRAMES, 2)) - 1) : 0;

    /// <summary>A slow frame leaves nothing out, and a loop brings everything again.</summary>
    void updateTimeLine()
    {
        int from = m_nPrevFrame, last = LastFrame, to = Math.Min((int)GetCurAniFrame(), last);
        if (to == from || m_dicCurActionEvent.Count == 0) return;
        m_nPrevFrame = to;
        if (to < from)
        {
            if (!Fire(from, last) || !IsLooping) return;
            resetCurActionEvent();
            from = 0;
        }
        Fire(from, to);
    }

    /// <summary>False when an event has ended the action.</summary>
    bool Fire(int first, int last)
    {
        int play = m_nPlay;
        for (int frame = Math.Max(first, 0); frame <= last; frame++)
        {
            if (!m_dicCurActionEvent.TryGetValue(frame, out List<timelineInfo>? events)) continue;
            for (int i = 0; i < events.Count; i++)
            {
                if (events[i].bCalledEvent) continue;
                events[i] = events[i] with { bCalledEvent = true };
                runEvent(events[i].timelineEvent, events[i].attackTimeLineIndex);
                if (play != m_nPlay) return false;
            }
        }
        return true;
    }
}
