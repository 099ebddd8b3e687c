/*
 * Mirrors the match's score in labels. Initialized hooks UpdateScore to the score's OnUpdate and
 * also draws once, because the callback only reports later changes.
 */
namespace Ardo.Content;

/// <summary>The player's own kills, deaths and assists in a match.</summary>
public sealed class ColosseumBoardUI_PlayerScore : Component
{
    public Label m_lbKill = null!, m_lbDeath = null!, m_lbAssist = null!;
    public Node m_objAssist = null!;

    static PvpProcessor.PlayerScore? Score => PvpManager.Instance?.Processor?.GetPlayerScore;

    public void Initialized()
    {
        Score?.OnUpdate = UpdateScore;
        m_objAssist.Active = m_lbAssist.Active = PvpUnits.HasAssists;
        UpdateScore();
    }

    /// <summary>
    /// Removes the callback, so that the score doesn't call a destroyed widget.
    /// </summary>
    protected override void OnDestroyed() => Score?.OnUpdate = null;

    void UpdateScore()
    {
        if (Score is { } score) (m_lbKill.Text, m_lbDeath.Text, m_lbAssist.Text) = ($"{score.KillCount}", $"{score.DeathCount}", $"{score.AssistCount}");
    }
}
