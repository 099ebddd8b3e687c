namespace Ardo.Ui;

public sealed partial class UIManager
{
    Routine? m_coShake;
    Node? m_uiAdult;

    public void ShakeUI(eUI_TYPE type, float sensitivity, float time, float interval) =>
        UIRepository2D.GetWindow(type)?.Shake(sensitivity, time, interval);

    /// <summary>Shakes all windows.</summary>
    public void Shake(float sensitivity, float time, float interval)
    {
        m_coShake?.Stop();
        if (m_uiCamera is not { } camera) return;
        camera.Node.LocalPosition = default;
        m_coShake = StartRoutine(coShakeProcess(offset => camera.Node.LocalPosition = offset, sensitivity, time, interval));
    }

    /// <summary>Shows or hides all windows. With <paramref name="bTouchShow"/>, the next touch shows them again.</summary>
    public void SetShowUI(bool bShow, bool bTouchShow = false)
    {
        this.SetSafeActive(m_IngameDebug, false);
        if (m_uiCamera is null || m_uiCamera.Enabled == bShow) return;
        m_uiCamera.Enabled = bShow;
        if (IWorldCamera.Instance?.MainCamera is { } world)
        {
            int screen = Layers.Mask("ScreenUI");
            world.Mask = bShow ? world.Mask | screen : world.Mask & ~screen;
        }
        StopRoutine(nameof(coUpdateTouchOffUI));
        if (!bShow && bTouchShow) StartRoutine(coUpdateTouchOffUI());
    }

    public bool IsShowUI() => m_uiCamera?.Enabled ?? true;

    public void DelayOpen(eUI_TYPE type, float delayTime) => After(delayTime, () => Open(type));

    /// <summary>Refreshes the window as soon as it is open.</summary>
    public void DelayRefresh(eUI_TYPE type) => StartRoutine(coDelayRefresh(type));

    /// <summary>Blocks or allows touches on all windows.</summary>
    public void BlockInput(bool bBlock) => m_uiCamera?.EventMask = bBlock ? 0 : -1;

    /// <summary>Shows the age-rating mark.</summary>
    public void OpenViewUI()
    {
        m_uiAdult ??= EngineFunc.InstantResourceObj<Node>("intro/ui_vietnam_mark");
        if (m_uiAdult is null) return;
        m_uiAdult.SetParent(Node, keepWorld: false);
        m_uiAdult.Active = true;
    }

    public void CloseAdultUI() => m_uiAdult?.Active = false;

    public void SetActiveCamera(bool isShow) => m_uiCamera?.Node.Active = isShow;

    /// <summary>Returns in fSens the next step of a sideways shake: to a random side if the current offset fCondition is 0, otherwise back.</summary>
    public static void CalSensitivity(float fCondition, float sensitivity, out float fSens, ref float fReturnSens)
    {
        if (fCondition != 0) (fSens, fReturnSens) = (fReturnSens, 0);
        else
        {
            fSens = App.Random.Next(2) == 1 ? sensitivity : -sensitivity;
            fReturnSens = -fSens;
        }
    }

    /// <summary>Calls the action with random offsets until the time is over, then with zero.</summary>
    internal static IEnumerator coShakeProcess(Action<Vector3> place, float sensitivity, float time, float interval)
    {
        Wait wait = Wait.Seconds(interval);
        for (float elapsed = 0; elapsed < time; elapsed += Clock.Delta + interval)
        {
            place(new(Offset(), Offset(), 0));
            yield return wait;
        }
        place(default);

        float Offset() => sensitivity * ((2 * App.Random.NextSingle()) - 1);
    }

    IEnumerator coUpdateTouchOffUI()
    {
        do yield return null;
        while (!IsShowUI() && Input.Touches.Count == 0);
        SetShowUI(true, true);
    }

    IEnumerator coDelayRefresh(eUI_TYPE type)
    {
        while (!IsOpenUI(type)) yield return null;
        Refresh(type);
    }
}
