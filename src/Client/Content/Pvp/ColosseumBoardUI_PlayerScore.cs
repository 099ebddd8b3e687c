namespace Ardo.Content;

/// <summary>The player's own kills, deaths and assists in a match.</summary>
public sealed class ColosseumBoardUI_PlayerScore : Component
{
    public Label m_lbKill = null!, m_lbDeath = null!, m_lbAssist = null!;

    static PvpProcessor.PlayerScore? Score => PvpManager.Instance?.Processor?.GetPlayerScore;

    public void Initialized()
    {
        Score?.OnUpdate = UpdateScore;
        UpdateScore();
    }

    protected override void OnDestroyed() => Score?.OnUpdate = null;

    void UpdateScore()
    {
        if (Score is { } score) (m_lbKill.Text, m_lbDeath.Text, m_lbAssist.Text) = ($"{score.KillCount}", $"{score.DeathCount}", $"{score.AssistCount}");
    }
}
