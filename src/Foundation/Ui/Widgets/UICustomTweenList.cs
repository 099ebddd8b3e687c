namespace Ardo.Ui;

/// <summary>Nodes whose tweens are played together, and actions that run when all these tweens have ended.</summary>
public sealed class UICustomTweenList
{
    public static readonly string[] TweenTypeName =
    [
        "TweenAll", nameof(AlphaTween), nameof(ColorTween), nameof(PositionTween), nameof(RotationTween),
        nameof(ScaleTween), nameof(TransformTween),
    ];

    /// <summary>The list whose finish actions are running.</summary>
    static UICustomTweenList? current;

    public List<Node> m_listPlay = [];
    public int tweenGroup;
    public Direction playDirection = Direction.Forward;
    public bool resetOnPlay = true;
    public bool resetIfDisabled;
    public EnableCondition ifDisabledOnPlay = EnableCondition.EnableThenPlay;
    public DisableCondition disableWhenFinished = DisableCondition.DoNotDisable;

    /// <summary>Whether only tweens of tweenGroup are played.</summary>
    public bool m_bGroup = true;

    /// <summary>Receives the message <see cref="callWhenFinished"/> when all tweens have ended.</summary>
    public Node? eventReceiver;
    public string callWhenFinished = "";

    readonly Dictionary<Node, List<WidgetTween>> mTweens = [];
    int mActive;
    int m_nPlayCount;
    bool m_IsPlaying;

    static UICustomTweenList() => App.Reset.Add(static () => current = null);

    public enum Direction
    {
        Reverse = -1,
        Toggle = 0,
        Forward = 1,
    }

    /// <summary>What to do with a node that is inactive when the list is played.</summary>
    public enum EnableCondition
    {
        DoNothing = 0,
        EnableThenPlay = 1,
        IgnoreDisabledState = 2,
    }

    /// <summary>Whether a node is deactivated when its tweens have ended.</summary>
    public enum DisableCondition
    {
        DisableAfterReverse = -1,
        DoNotDisable = 0,
        DisableAfterForward = 1,
    }

    public Signal onFinished { get; } = new();

    public bool IsPlaying => m_IsPlaying;

    public void Init()
    {
        (tweenGroup, playDirection, resetOnPlay, resetIfDisabled) = (0, Direction.Forward, true, false);
        (ifDisabledOnPlay, disableWhenFinished, m_bGroup) = (EnableCondition.EnableThenPlay, DisableCondition.DisableAfterForward, true);
    }

    public void Play(bool forward, eTWEEN_TYPE eType)
    {
        mActive = m_nPlayCount = 0;
        forward ^= playDirection == Direction.Reverse;
        string wanted = TweenTypeName[eType < eTWEEN_TYPE.End ? (int)eType : 0];
        foreach (Node obj in m_listPlay)
        {
            if (!obj.ActiveInTree && ifDisabledOnPlay != EnableCondition.EnableThenPlay) continue;
            obj.Active = true;
            List<WidgetTween> tweens = TweensOf(obj);
            if (tweens.Count == 0 && disableWhenFinished != DisableCondition.DoNotDisable) obj.Active = false;
            foreach (WidgetTween tween in tweens)
                if ((wanted == TweenTypeName[0] || wanted == tween.GetType().Name) && InGroup(tween)) Play(tween, forward);
        }
    }

    public void Stop()
    {
        m_IsPlaying = false;
        mActive = m_nPlayCount = 0;
        foreach (Node obj in m_listPlay)
            foreach (WidgetTween tween in obj.GetAll<WidgetTween>())
            {
                tween.Enabled = false;
                tween.Reset();
            }
    }

    /// <summary>Deactivates the nodes whose tweens have ended, if the list is set to do so.</summary>
    public void UpdateTween()
    {
        if (!m_IsPlaying) return;
        foreach (Node obj in m_listPlay)
        {
            if (disableWhenFinished == DisableCondition.DoNotDisable || !obj.Active) continue;
            if (mTweens.TryGetValue(obj, out List<WidgetTween>? tweens)) HideWhenArrived(obj, tweens);
        }
        if (m_nPlayCount >= 1) return;
        m_IsPlaying = false;
        m_nPlayCount = 0;
    }

    /// <summary>Whether any tween of the list runs forward, or did so when it last ran.</summary>
    public bool IsPlay() => mTweens.Values.Any(tweens => tweens.Exists(tween => tween.Forward));

    public void SetFinished(Action ev) => onFinished.Add(ev);

    public void ClearFinished() => onFinished.Clear();

    /// <summary>Clears the cached tweens, so that the next call of Play searches for them again.</summary>
    public void TweenClear() => mTweens.Clear();

    public void GetTweenList(List<string> listName) =>
        listName.AddRange(mTweens.Values.SelectMany(tweens => tweens).Select(tween => tween.GetType().Name));

    void Play(WidgetTween tween, bool forward)
    {
        mActive++;
        m_nPlayCount++;
        m_IsPlaying = true;
        tween.Finished.AddOnce(OnFinished);
        if (playDirection == Direction.Toggle)
        {
            tween.Toggle();
            return;
        }
        if (resetOnPlay || (resetIfDisabled && !tween.Enabled)) tween.Reset(forward);
        tween.Play(forward);
    }

    void HideWhenArrived(Node obj, List<WidgetTween> tweens)
    {
        bool hides = true;
        foreach (WidgetTween tween in tweens)
        {
            if (!InGroup(tween)) continue;
            if (tween.Enabled) return;
            hides &= tween.Forward == (disableWhenFinished == DisableCondition.DisableAfterForward);
        }
        m_nPlayCount--;
        if (hides) obj.Active = false;
    }

    void OnFinished()
    {
        if (--mActive > 0 || current is not null) return;
        current = this;
        onFinished.Invoke();
        if (callWhenFinished.Length > 0) eventReceiver.Live()?.Send(callWhenFinished);
        eventReceiver = null;
        current = null;
    }

    bool InGroup(WidgetTween tween) => !m_bGroup || tween.Group == tweenGroup;

    List<WidgetTween> TweensOf(Node obj)
    {
        if (!mTweens.TryGetValue(obj, out List<WidgetTween>? tweens)) mTweens[obj] = tweens = [.. obj.GetAll<WidgetTween>()];
        return tweens;
    }
}
