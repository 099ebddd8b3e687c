using Ardo.Combat;
using Ardo.Data;
using Ardo.Options;
using skill_meta;

namespace Ardo.World;

/// <summary>The progress bar that fills while the line is out. The player has to pull while its highlighted part fills.</summary>
public sealed class UI_FishingProgress : Component
{
    const int NOTICE = 22308;
    const string BITE = "bundle/sound/pc/bite";

    public Label m_lbNotice = null!;

    /// <summary>The panel below the bars.</summary>
    public Panel m_panelProgress = null!;
    public Node m_objProgressRoot = null!;

    /// <summary>The reel, which turns while the line is out.</summary>
    public RotationTween m_objFrame = null!;
    public Button m_btnCatchFish = null!;
    public Node m_objFxBestCatch = null!, m_objFxCatch = null!;
    public Bar m_ProgressBar = null!, m_SucceedProgressBar = null!;

    readonly MessageSubscriptions m_messages = new();

    Routine? m_coProgress, m_coSuccessProgress;
    float m_Duration = 2;

    /// <summary>Whether the player can pull now.</summary>
    public bool IsOpen => m_btnCatchFish is { isEnabled: true, Node.ActiveInTree: true };

    public void Initialize(int depth, int bottomDepth)
    {
        Node.Get<Panel>()!.Depth = depth;
        m_panelProgress.Depth = bottomDepth;
        m_messages.On<Message.GameEnableFishingCatch>(message => OnEnableFishingCatch(message.enableFishingCatch));
        Hide();
    }

    public void Destroy()
    {
        ReleaseRoutine();
        m_messages.Release();
    }

    /// <summary>Shows the panel when fishing begins, and reads how long a cast lasts.</summary>
    public void Set()
    {
        Node.Active = true;
        m_lbNotice.Text = LocalizeText.Translation(NOTICE);
        if (SkillManager.Instance.GetExtraSkill(SkillType_e.Fishing) is { } skill) m_Duration = skill.CastingLoopCount * skill.CastingLoopTime * 0.001f;
        HideInfo();
    }

    public void Hide()
    {
        Node.Active = false;
        ReleaseRoutine();
    }

    public void HideInfo()
    {
        m_objProgressRoot.Active = m_objFxBestCatch.Active = m_objFxCatch.Active = m_btnCatchFish.isEnabled = false;
        m_objFrame.Node.LocalRotation = Quaternion.Identity;
        m_objFrame.Enabled = false;
    }

    [Bound]
    public void OnClickCatchFish()
    {
        ReleaseRoutine();
        m_objFxBestCatch.Active = m_btnCatchFish.isEnabled = false;
        UnitManager.Instance?.PC?.shotStartForce();
        FishingManager.Instance?.OnClickCatching(true);
        FishingManager.Instance?.SendCatching();
    }

    public void ReleaseRoutine()
    {
        m_coProgress?.Stop();
        m_coSuccessProgress?.Stop();
        (m_coProgress, m_coSuccessProgress) = (null, null);
    }

    void OnEnableFishingCatch(bool bEnable)
    {
        if (!Node.Active) return;
        if (bEnable) ResetInfo();
        else HideInfo();
    }

    void ResetInfo()
    {
        m_objProgressRoot.Active = m_objFxCatch.Active = m_btnCatchFish.isEnabled = true;
        m_objFxBestCatch.Active = false;
        FishingManager.Instance?.OnClickCatching(false);
        m_ProgressBar.SetValue(0, notify: false);
        m_SucceedProgressBar.SetValue(0, notify: false);
        m_objFrame.Enabled = true;
        m_objFrame.Reset(forward: true);
        m_objFrame.PlayForward();
        SetSucceeRange(FishingManager.Instance?.GetFishingSuccessStartTime() ?? 0);
    }

    /// <summary>Places the highlighted part at the time when the fish bites, and starts both bars.</summary>
    public void SetSucceeRange(float begins)
    {
        ReleaseRoutine();
        if (begins == 0)
        {
            // The time of the bite isn't known, so there is nothing to show.
            Hide();
            return;
        }
        float whole = m_ProgressBar.Width, part = m_SucceedProgressBar.Width, lasts = m_Duration * part / whole;
        Node success = m_SucceedProgressBar.Node;
        success.LocalPosition = success.LocalPosition with { X = (-whole / 2) + (part / 2) + (begins * whole / m_Duration) };
        m_coProgress = StartRoutine(coUpdateProgress(m_ProgressBar, 0, m_Duration, showEffect: false, begins + (lasts / 2)));
        m_coSuccessProgress = StartRoutine(coUpdateProgress(m_SucceedProgressBar, begins, lasts, showEffect: true, lasts / 2));
    }

    /// <summary>Fills a bar. While the tutorial explains fishing, the bar stops at the best moment to pull.</summary>
    IEnumerator coUpdateProgress(Bar progressBar, float delay, float duration, bool showEffect, float tutorialTime)
    {
        progressBar.SetValue(0, notify: false);
        double begins = Clock.WallTime + delay;
        while (Clock.WallTime < begins) yield return null;
        if (showEffect)
        {
            m_objFxBestCatch.Active = true;
            SoundManager.Instance?.PlayUISound(BITE, 1);
        }
        for (float elapsed; (elapsed = (float)(Clock.WallTime - begins)) < duration || FishingManager.IsExplained;)
        {
            // The tutorial may start while the bar is filling.
            if (elapsed >= tutorialTime && FishingManager.IsExplained)
            {
                progressBar.SetValue(tutorialTime / duration, notify: false);
                yield break;
            }
            progressBar.SetValue(elapsed / duration, notify: false);
            yield return null;
        }
        if (showEffect) m_objFxBestCatch.Active = false;
        progressBar.SetValue(1, notify: false);
    }
}
