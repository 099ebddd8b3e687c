using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.CutScenes;

/// <summary>The window of <see cref="MediaPlayerManager"/>: black bars around the film and, after a waiting time, the skip button.</summary>
public sealed class MediaPlayerSkipUI : UIBase2D
{
    const int SKIP_IN = 51703, WIDTH = 1280, HEIGHT = 720;

    /// <summary>By how much each bar is thicker than the space beside the film, in UI units. Half of it lies over the film's edge.</summary>
    const float OVERLAP = 4;

    public Button m_btnSkip = null!, m_btnOpenSkil = null!;
    public Label m_lbSkipDesc = null!;
    public Sprite m_sprLeftTopImage = null!, m_sprRightBottomImage = null!;

    float m_fOpenSkipButtonTime;
    bool m_bFinishSkipUI;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MediaPlayerSkip;

    /// <summary>The back key first shows the skip button, then skips the film. It never closes this window.</summary>
    public override eBACK_TYPE Back()
    {
        if (m_btnSkip.Active) OnClickSkip();
        else
        {
            m_fOpenSkipButtonTime = 0;
            OnClickOpenSkip();
        }
        return eBACK_TYPE.TRUE;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        UIManager.Instance?.HideAll(eUI_TYPE.MediaPlayerSkip);
        m_fOpenSkipButtonTime = ConfigManager.Instance.config.cutSceneRetentionTime / 1000;
        m_bFinishSkipUI = m_btnSkip.Active = m_lbSkipDesc.Node.Active = false;
        PlaceBars();
    }

    protected override void OnClose()
    {
        UIManager.Instance?.ShowAll();
        base.OnClose();
    }

    protected override void Update()
    {
        if (!m_bFinishSkipUI && !m_btnSkip.Active && m_fOpenSkipButtonTime > 0)
        {
            m_fOpenSkipButtonTime -= Clock.Delta;
            m_lbSkipDesc.Text = LocalizeText.Translation(SKIP_IN, (int)Math.Ceiling(Math.Max(0, m_fOpenSkipButtonTime)));
            if (m_fOpenSkipButtonTime <= 0 && m_lbSkipDesc.Node.Active) OnClickOpenSkip();
        }
        if (UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Skip)) MediaPlayerManager.Instance?.Stop();
    }

    /// <summary>Covers what the film leaves free: left and right of it on wide screens, otherwise above and below.</summary>
    void PlaceBars()
    {
        bool wide = Canvas.Width > WIDTH;
        float bar = ((wide ? Canvas.Width - WIDTH : Canvas.Height - HEIGHT) / 2f) + OVERLAP, away = ((wide ? WIDTH : HEIGHT) + bar - OVERLAP) / 2;
        foreach ((Sprite sprite, float side) in (ReadOnlySpan<(Sprite, float)>)[(m_sprLeftTopImage, wide ? -1 : 1), (m_sprRightBottomImage, wide ? 1 : -1)])
        {
            (sprite.Width, sprite.Height) = wide ? ((int)bar, HEIGHT + (int)OVERLAP) : (WIDTH + (int)OVERLAP, (int)bar);
            sprite.Node.LocalPosition = wide ? new(side * away, 0, 0) : new(0, side * away, 0);
        }
    }

    /// <summary>Shows the skip button, or how long the player has to wait for it.</summary>
    [Bound]
    void OnClickOpenSkip()
    {
        if (m_bFinishSkipUI) return;
        m_btnSkip.Active = m_fOpenSkipButtonTime <= 0;
        m_lbSkipDesc.Node.Active = !m_btnSkip.Active;
    }

    [Bound]
    void OnClickSkip()
    {
        if (m_bFinishSkipUI) return;
        m_bFinishSkipUI = true;
        m_btnSkip.Active = false;
        MediaPlayerManager.Instance?.Stop();
    }
}
