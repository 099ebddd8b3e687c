/*
 * Keeps a numbered register of easings and moves each playing one along by real time once per
 * Update. Add numbers a component, Play starts it together with the resting ones before it, and
 * Update first promotes waiting easings and then counts their delay and progress. All of this
 * lives in each component's EasingData, where the manager reads the End state but never sets it.
 */
namespace Ardo.Ui;

/// <summary>Leads all easings on, whatever the speed of the game's time.</summary>
public sealed class EasingManager : AutoSingletonMB<EasingManager>
{
    readonly OrderedDictionary<int, EasingComponent> m_EasingDict = [];
    int m_last = -1;

    /// <summary>Gives an easing its number and sets it to its start.</summary>
    public void Add(EasingComponent component)
    {
        (component.Data.Id, component.Data.DelayTime, component.Data.Time) = (++m_last, 0, 0);
        // Numbers only count up and are not given out again after Remove, so the key is new each
        // time.
        m_EasingDict.Add(m_last, component);
    }

    public void Remove(int id) => m_EasingDict.Remove(id);

    /// <summary>Starts one that rests, and what comes before it.</summary>
    public void Play(int id)
    {
        if (id == -1) return;
        if (!m_EasingDict.TryGetValue(id, out EasingComponent? component))
        {
            Debug.Log("[test] Play NotFound ", id);
            return;
        }
        EasingData data = component.Data;
        if (data.Play != PlayType.None) return;
        // The state is set before the recursion below, so a ring of predecessors comes to a stop.
        // With C after B after A, all resting, Play(C) leaves C and B on Wait and A on Playing.
        data.Play = data.PrevEasing is null or { Play: PlayType.End } ? PlayType.Playing : PlayType.Wait;
        if (data.PrevEasing is { Play: PlayType.None } first) Play(first.Id);
    }

    public void Reset(int id)
    {
        if (m_EasingDict.TryGetValue(id, out EasingComponent? component)) component.Reset();
    }

    protected override void Update()
    {
        for (int i = 0; i < m_EasingDict.Count; i++) UpdateEasing(m_EasingDict.GetAt(i).Value.Data, Clock.RealDelta);
    }

    static void UpdateEasing(EasingData data, float seconds)
    {
        UpdateEasingState(data);
        if (data.Play == PlayType.Playing) UpdateEasingTime(data, seconds);
    }

    static void UpdateEasingState(EasingData data)
    {
        if (data is { Play: PlayType.Wait, PrevEasing.Play: PlayType.End }) data.Play = PlayType.Playing;
    }

    static void UpdateEasingTime(EasingData data, float seconds)
    {
        // The test includes equality, so even a Delay of 0 uses up one update. With a Delay of 1
        // and steps of 0.5, three updates pass before Time moves.
        if (data.DelayTime <= data.Delay)
        {
            data.DelayTime += seconds;
            return;
        }
        // Time is a share from 0 to 1: with a Duration of 2, a step of 0.5 seconds adds 0.25. A
        // Duration of 0 jumps to the end and avoids the division.
        data.Time = data.Duration == 0 ? 1 : Math.Min(1, data.Time + (seconds / data.Duration));
    }
}
