namespace Ardo.Ui;

/// <summary>A bar of experience that fills over time, also across several levels.</summary>
public sealed class ProgressAction : Component
{
    public ProgressBar m_Progress = new();

    /// <summary>The fill across levels takes this much less than it is asked to.</summary>
    public float m_fProgressActionTime = 1.5f;

    Routine? m_coProgressAction;
    int m_nLevel;
    float m_fExp;
    float m_fNextExp;
    int m_nAddExp;

    public ProgressBar GetProgressBar() => m_Progress;

    /// <summary>Whether percents are rounded down.</summary>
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

    /// <summary>Fills to a rate.</summary>
    public void OnAction(float fDuration, float fStart, float fTargetRate, Action? action = null)
    {
        OnStopAction();
        if (fDuration <= 0) m_Progress.SetProgressRate(fTargetRate);
        else if (Node.ActiveInTree) m_coProgressAction = StartRoutine(coFill(fDuration, fStart, fTargetRate, action));
    }

    /// <summary>Fills from one amount of experience to another, counted from the start of the first level.</summary>
    /// <param name="listNext">The experience of each level on the way.</param>
    public void OnAction(
        float fDuration, float fStart, float fEnd, IReadOnlyList<float> listNext, IReadOnlyList<int> listLevel, Action? action = null)
    {
        OnStopAction();
        m_coProgressAction =
            StartRoutine(coFillLevels(Math.Max(0.1f, fDuration - m_fProgressActionTime), fStart, fEnd, listNext, listLevel, action));
    }

    /// <summary>Fills from level 2.5 to level 4.25, and tells each level that it reaches.</summary>
    /// <param name="bMax">There is no level after the last one, so the bar ends full.</param>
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
        float below = 0; // the experience of the levels that are full
        for (float passed = 0; passed < time;)
        {
            yield return null;
            passed += Clock.Delta;
            float now = Between(from, to, passed / time);
            // However slow the frames are, the bar ends in the right level.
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

    /// <summary>The bar and its words.</summary>
    public sealed class ProgressBar
    {
        public Bar? m_Progress;
        public Label? m_lbLevel;
        public Label? m_lbExp;

        /// <summary>99.9 % are no 100 %.</summary>
        public bool m_bFloor = true;

        public float m_Value { get; private set; }

        public void SetFloorToInt(bool bFloor) => m_bFloor = bFloor;

        public float GetValue() => m_Value;

        public void SetProgressRate(float fValue)
        {
            m_Value = fValue;
            m_Progress?.Value = fValue;
            // A rate like 0.55 must not lose a percent to its binary form.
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
