using Ardo.Ui;

namespace Ardo.Companions;

/// <summary>
/// Base of the windows that reveal a new pet or vehicle after an animation, which the player can skip. The window can be closed only after the result is shown.
/// </summary>
public abstract class EvolveResultUI : UIBase2D
{
    /// <summary>Seconds after the result until the window can be closed.</summary>
    const float CLOSE_AFTER = 0.3f;

    public Label m_lbTitle = null!;
    public Button m_btnSkip = null!, m_btnClose = null!;
    public ModelStage m_stage = null!;

    Routine? m_coEffect;

    bool IsOver => m_btnClose.Node.Active;

    /// <summary>The back key does nothing until the window can be closed.</summary>
    public override eBACK_TYPE Back() => IsOver ? base.Back() : eBACK_TYPE.FALSE;

    /// <summary>Skips the animation and shows the result.</summary>
    internal void End()
    {
        m_coEffect?.Stop();
        // The button to skip covers the whole window, so it is hidden when the player can turn the model.
        m_btnSkip.Node.Active = false;
        m_coEffect = After(CLOSE_AFTER, () => m_btnClose.Node.Active = true, realTime: true);
        ShowResult();
    }

    protected override void OnClose()
    {
        m_stage.Clear();
        base.OnClose();
    }

    /// <summary>Starts the animation. The result is shown after this many seconds.</summary>
    protected void Begin(float seconds)
    {
        m_coEffect?.Stop();
        m_stage.Clear();
        m_lbTitle.Text = "";
        (m_btnClose.Node.Active, m_btnSkip.Node.Active) = (false, true);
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
