using Ardo.Ui;

namespace Ardo.Companions;

/// <summary>
/// Base of the windows in which somebody comes to be: something stirs first, and a press shows the end at once. Nobody leaves before he knows.
/// </summary>
public abstract class EvolveResultUI : UIBase2D
{
    public Label m_lbTitle = null!;
    public Button m_btnSkip = null!, m_btnClose = null!;
    public ModelStage m_stage = null!;

    Routine? m_coEffect;

    bool IsOver => m_btnClose.Node.Active;

    public override eBACK_TYPE Back()
    {
        if (IsOver) return base.Back();
        OnClickSkip();
        return eBACK_TYPE.FALSE;
    }

    /// <summary>Shows the end at once.</summary>
    internal void End()
    {
        m_coEffect?.Stop();
        m_btnClose.Node.Active = true;
        ShowResult();
    }

    protected override void OnClose()
    {
        m_stage.Clear();
        base.OnClose();
    }

    /// <summary>The end comes after so long.</summary>
    protected void Begin(float seconds)
    {
        m_coEffect?.Stop();
        m_stage.Clear();
        m_lbTitle.Text = "";
        m_btnClose.Node.Active = false;
        m_coEffect = After(seconds, End, realTime: true);
    }

    protected virtual bool CanSkip => true;

    protected abstract void ShowResult();

    [Bound]
    void OnClickSkip()
    {
        if (!IsOver && CanSkip) End();
    }
}
