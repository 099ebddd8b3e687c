using Ardo.Combat;
using action_meta;
using hitattribute_meta;

namespace Ardo.World;

// The events of an action, which happen at certain frames.
public partial class UnitAnimation
{
    /// <summary>Number of frames before and after a cut in which the blade counts as moving.</summary>
    const int SWING = 3;

    readonly Dictionary<int, List<timelineInfo>> m_dicCurActionEvent = [];

    /// <summary>The attacks of the current action, by their index.</summary>
    readonly Dictionary<int, timeline_event> m_dicAttackEvents = [];

    int m_nPrevFrame = -1;

    /// <summary>A number that changes whenever an action starts or ends, to notice that an event has ended its own action or started it again.</summary>
    int m_nPlay;

    /// <summary>An event of an action, whether it has happened, and its index among the attacks of the skill.</summary>
    readonly record struct timelineInfo(timeline_event timelineEvent, bool bCalledEvent, int attackTimeLineIndex);

    /// <summary>Whether a blade is cutting, including a few frames before and after the cut.</summary>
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

    /// <summary>The index that the next attack of the running skill gets.</summary>
    public int TimeLineIndex { get; set; }

    public timeline_event? getAttackEvent(int index) => m_dicAttackEvents.GetValueOrDefault(index);

    /// <summary>Carries out an event of an action.</summary>
    protected virtual void runEvent(timeline_event row, int attackTimeLineIndex)
    {
        m_TimeLine?.Run(row, attackTimeLineIndex);
        m_basicTimeLine?.Run(row, CurrrentAction?.Type ?? 0);
    }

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

    /// <summary>The last frame whose events happen. Events at the very end of the clip, or later, never do.</summary>
    int LastFrame => m_AniState is { } state ? Math.Max(0, (int)MathF.Ceiling(MathF.Round(state.Length * FRAMES, 2)) - 1) : 0;

    /// <summary>Carries out all events since the last update, so that none is lost in a slow frame. In a loop they happen again in each round.</summary>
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

    /// <summary>Carries out the events of these frames. Returns false if one of them has ended the action.</summary>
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
