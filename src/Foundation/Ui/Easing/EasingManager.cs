namespace Ardo.Ui;

/// <summary>Advances all easing animations in real time, independent of the game's time scale.</summary>
public sealed class EasingManager : AutoSingletonMB<EasingManager>, IDestroyable
{
    const float PERIOD = 0.02f;

    readonly OrderedDictionary<int, EasingComponent> m_EasingDict = [];
    Routine? m_IntervalStream;
    double m_PrevTime;
    int m_last = -1;

    /// <summary>Registers an animation and resets it to its start.</summary>
    public void Add(EasingComponent component)
    {
        (component.Data.Id, component.Data.DelayTime, component.Data.Time.Value) = (++m_last, 0, 0);
        m_EasingDict.Add(m_last, component);
    }

    public void Remove(int id) => m_EasingDict.Remove(id);

    /// <summary>Starts an animation that isn't running, and the previous animations that must end before it.</summary>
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
        data.Play = data.PrevEasing is null or { Play: PlayType.End } ? PlayType.Playing : PlayType.Wait;
        if (data.PrevEasing is { Play: PlayType.None } first) Play(first.Id);
    }

    public void Reset(int id)
    {
        if (m_EasingDict.TryGetValue(id, out EasingComponent? component)) component.Reset();
    }

    /// <summary>Skips the time that has passed since the last update, so that a slow creation of a window doesn't shorten its animations.</summary>
    public void EasingTimeSync() => m_PrevTime = Clock.RealTime;

    /// <summary>Does nothing: the manager is kept across scenes, since some windows with animations are kept, too.</summary>
    public void Destroy() => Debug.Log("[test] EasingManager Destroy");

    protected override void initial()
    {
        EasingTimeSync();
        m_IntervalStream = Every(PERIOD, UpdateEasing, realTime: true);
    }

    protected override void OnDestroyed() => m_IntervalStream?.Stop();

    void UpdateEasing()
    {
        float seconds = (float)(Clock.RealTime - m_PrevTime);
        EasingTimeSync();
        for (int i = 0; i < m_EasingDict.Count; i++)
        {
            EasingData data = m_EasingDict.GetAt(i).Value.Data;
            UpdateEasingState(data);
            if (data.Play == PlayType.Playing) UpdateEasingTime(data, seconds);
        }
    }

    static void UpdateEasingState(EasingData data)
    {
        if (data is { Play: PlayType.Wait, PrevEasing.Play: PlayType.End }) data.Play = PlayType.Playing;
    }

    static void UpdateEasingTime(EasingData data, float seconds)
    {
        if (data.DelayTime <= data.Delay)
        {
            data.DelayTime += seconds;
            return;
        }
        if (data.Duration == 0) data.Play = PlayType.End;
        data.Time.Value = data.Duration == 0 ? 1 : Math.Min(1, data.Time.Value + (seconds / data.Duration));
    }
}
