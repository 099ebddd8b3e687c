using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.CutScenes;

/// <summary>Lies over a cut-scene and shows its subtitles and, after a waiting time, the skip button.</summary>
public sealed class CutSceneSkipUI : UIBase2D, IUIParam<CutSceneSkipParam>
{
    const float SKIP_DISAPPEAR_TIME = 3;
    const int SKIP_IN = 51703;

    public Button m_btnSkip = null!, m_btnOpenSkil = null!;
    public Label m_lbSkipDesc = null!, m_lbCaption = null!;

    float m_fOpenSkipButtonTime;
    bool m_bFinishSkipUI, m_bScriptQuest;
    Routine? m_coSkipDisappear;

    static float Wait => ConfigManager.Instance.config.cutSceneRetentionTime / 1000;

    public override eUI_TYPE GetUIType() => eUI_TYPE.CutSceneSkip;

    public override void Initialize()
    {
        On<Message.CutSceneCaptionStart>(caption => m_lbCaption.Text = LocalizeText.Translation(caption.LocalTextMetaId));
        On<Message.CutSceneCaptionEnd>(() => m_lbCaption.Text = "");
    }

    public void Set(CutSceneSkipParam param)
    {
        m_bScriptQuest = param.HideButton;
        // A scene that ends within a second after the waiting time gets no skip button.
        m_bFinishSkipUI = m_fOpenSkipButtonTime + 1 > param.PlayTime;
    }

    /// <summary>
    /// The back key shows the skip button or the remaining waiting time. Once the button is visible, the key skips the scene. It never closes this window.
    /// </summary>
    public override eBACK_TYPE Back()
    {
        if (!m_bScriptQuest && m_btnSkip.Active) OnClickSkip();
        else OnClickOpenSkip();
        return eBACK_TYPE.TRUE;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        UIManager.Instance?.HideAll(eUI_TYPE.CutSceneSkip);
        m_lbCaption.Text = "";
        Arm();
    }

    protected override void OnClose()
    {
        m_coSkipDisappear?.Stop();
        UIManager.Instance?.HideLower(eUI_TYPE.CutSceneSkip, false);
        UIManager.Instance?.ShowAll();
        base.OnClose();
    }

    protected override void Update()
    {
        // Windows that open while the scene plays, for example after a zone change, stay hidden until it ends.
        UIManager.Instance?.HideLower(eUI_TYPE.CutSceneSkip, true);
        if (!m_bFinishSkipUI && !m_btnSkip.Active && m_fOpenSkipButtonTime > 0)
        {
            m_fOpenSkipButtonTime -= Clock.Delta;
            m_lbSkipDesc.Text = LocalizeText.Translation(SKIP_IN, (int)Math.Ceiling(Math.Max(0, m_fOpenSkipButtonTime)));
            if (m_fOpenSkipButtonTime <= 0 && m_lbSkipDesc.Node.Active) Offer();
        }
        if (UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Skip)) Skip();
    }

    void Arm()
    {
        m_fOpenSkipButtonTime = Wait;
        m_bFinishSkipUI = m_btnSkip.Active = m_lbSkipDesc.Node.Active = false;
    }

    [Bound]
    void OnClickOpenSkip()
    {
        if (m_bScriptQuest || m_bFinishSkipUI || m_btnSkip.Active || m_lbSkipDesc.Node.Active) return;
        if (m_fOpenSkipButtonTime <= 0) Offer();
        else m_lbSkipDesc.Node.Active = true;
    }

    /// <summary>Ends the cut-scene, whether it plays in the world or in an engine scene of its own.</summary>
    static void Skip()
    {
        TimelineCutSceneManager.Instance?.CutSceneStop();
        SceneManager.Instance?.SkipCutScene();
    }

    [Bound]
    void OnClickSkip()
    {
        if (m_bFinishSkipUI) return;
        m_bFinishSkipUI = true;
        m_btnSkip.Active = false;
        m_coSkipDisappear?.Stop();
        Skip();
    }

    /// <summary>Shows the skip button for a few seconds. If the player doesn't use the button, it disappears and the waiting time starts again.</summary>
    void Offer()
    {
        (m_lbSkipDesc.Node.Active, m_btnSkip.Active) = (false, true);
        m_coSkipDisappear?.Stop();
        m_coSkipDisappear = After(SKIP_DISAPPEAR_TIME, Arm);
    }
}
