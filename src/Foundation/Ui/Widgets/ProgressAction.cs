namespace Ardo.Ui;

/// <summary>Animates an experience bar, also across several levels.</summary>
public sealed class ProgressAction : Component
{
    public ProgressBar m_Progress = new();

    /// <summary>Seconds by which an animation across several levels is shorter than the requested duration.</summary>
    public float m_fProgressActionTime = 1.5f;

    Routine? m_coProgressAction;
    int m_nLevel;
    float m_fExp;
    float m_fNextExp;
    int m_nAddExp;

    public ProgressBar GetProgressBar() => m_Progress;

    /// <summary>Sets whether percentages are rounded down.</summary>
    public void SetFloorToInt(bool bFloor) => m_Progress.SetFloorToInt(bFloor);

    public void SetProgress(float fValue, int nLevel) => m_Progress.SetProgress(fValue, nLevel);

    public void SetProgressRate(float fValue) => m_Progress.SetProgressRate(fValue);

    public bool IsActioning() => m_coProgressAction is { Done: false };

    public void OnStopAction() => m_coProgressAction?.Stop();

    public float GetExp() => m_fExp;

    public float GetNextExp() => m_fNextExp;

    public int GetLevel() => m_nLevel;

    public int GetAddExp() => m_nAddExp;

    public void SetExp(int nLevel, float fExp, float fNextExp, int nAddExp)
    {
        (m_nLevel, m_fExp, m_fNextExp, m_nAddExp) = (nLevel, fExp, fNextExp, nAddExp);
        m_Progress.SetProgress(fNextExp > 0 ? nAddExp / fNextExp : 0, nLevel);
    }

    /// <summary>Animates the bar to a value from 0 to 1.</summary>
    public void OnAction(float fDuration, float fStart, float fTargetRate, Action? action = null)
    {
        OnStopAction();
        if (fDuration <= 0) m_Progress.SetProgressRate(fTargetRate);
        else if (Node.ActiveInTree) m_coProgressAction = StartRoutine(coFill(fDuration, fStart, fTargetRate, action));
    }

    /// <summary>Animates the bar between two amounts of experience, both counted from the start of the first level.</summary>
    /// <param name="listNext">The experience that each of the levels needs.</param>
    public void OnAction(
        float fDuration, float fStart, float fEnd, IReadOnlyList<float> listNext, IReadOnlyList<int> listLevel, Action? action = null)
    {
        OnStopAction();
        m_coProgressAction =
            StartRoutine(coFillLevels(Math.Max(0.1f, fDuration - m_fProgressActionTime), fStart, fEnd, listNext, listLevel, action));
    }

    /// <summary>Animates the bar between two fractional levels, for example 2.5 and 4.25, and calls updateAction for each level reached.</summary>
    /// <param name="bMax">Whether the last level is the maximum, so that the bar ends full instead of empty.</param>
    public void OnActionNew(
        float fDuration, float fStart, float fTargetRate, bool bMax, Action<int>? updateAction = null, Action? endAction = null)
    {
        OnStopAction();
        if (fDuration <= 0) m_Progress.SetProgressRate(fTargetRate);
        else if (Node.ActiveInTree)
            m_coProgressAction =
                StartRoutine(coFillSteps(Math.Clamp(fDuration, 0.4f, 1), fStart, fTargetRate, bMax, updateAction, endAction));
    }

    IEnumerator coFill(float time, float from, float to, Action? end)
    {
        for (float passed = 0, rate = 0; passed < time && rate < 1;)
        {
            yield return null;
            passed += Clock.Delta;
            m_Progress.SetProgressRate(rate = Between(from, to, passed / time));
        }
        end?.Invoke();
    }

    IEnumerator coFillLevels(float time, float from, float to, IReadOnlyList<float> sizes, IReadOnlyList<int> levels, Action? end)
    {
        int level = 0;
        float below = 0; // the experience of the completed levels
        for (float passed = 0; passed < time;)
        {
            yield return null;
            passed += Clock.Delta;
            float now = Between(from, to, passed / time);
            // A loop, because a slow frame can pass several levels.
            while (level + 1 < Math.Min(sizes.Count, levels.Count) && now - below > sizes[level]) below += sizes[level++];
            SetExp(levels[level], from - below, sizes[level], (int)(now - below));
        }
        m_fExp = m_nAddExp;
        end?.Invoke();
    }

    IEnumerator coFillSteps(float time, float from, float to, bool full, Action<int>? reached, Action? end)
    {
        int step = (int)from;
        for (float passed = 0; passed < time;)
        {
            yield return null;
            passed += Clock.Delta;
            float now = Between(from, to, passed / time);
            m_Progress.SetProgressRate(now - (int)now);
            if (step != (int)now) reached?.Invoke(step = (int)now);
        }
        if (full)
        {
            if (step != (int)from) reached?.Invoke(step - 1);
            m_Progress.SetProgressRate(1);
        }
        end?.Invoke();
    }

    static float Between(float from, float to, float share) => from + ((to - from) * Math.Clamp(share, 0, 1));

    /// <summary>An experience bar with its labels.</summary>
    public sealed class ProgressBar
    {
        public Bar? m_Progress;
        public Label? m_lbLevel;
        public Label? m_lbExp;

        /// <summary>Whether percentages are rounded down, so that 99.9 % isn't shown as 100 %.</summary>
        public bool m_bFloor = true;

        public float m_Value { get; private set; }

        public void SetFloorToInt(bool bFloor) => m_bFloor = bFloor;

        public float GetValue() => m_Value;

        public void SetProgressRate(float fValue)
        {
            m_Value = fValue;
            m_Progress?.Value = fValue;
            // Round first: 0.55 as a float is slightly less and would otherwise show 54 %.
            float percent = MathF.Round(fValue * 100, 3);
            m_lbExp?.Text = $"{(m_bFloor ? MathF.Floor(percent) : MathF.Ceiling(percent))}%";
        }

        public void SetProgress(float fValue, int nLevel)
        {
            SetProgressRate(fValue);
            m_lbLevel?.Text = $"Lv.{nLevel}";
        }
    }
}
