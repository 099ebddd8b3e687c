using Ardo.Ui;

namespace Ardo.World;

/// <summary>
/// When and where the last dialogue or reward closed. Players who skip through it often press the attack button or Enter once more after its end. Such a press
/// must not attack, open the chat or start the next dialogue.
/// </summary>
public sealed class LastTalk
{
    /// <summary>
    /// Presses are ignored for HASTE seconds. They don't start a dialogue for PAGES seconds, and longer if each follows the last within HASTE seconds.
    /// </summary>
    const float HASTE = 0.8f, PAGES = 2;

    /// <summary>When the player has walked this far since the last dialogue, in metres, a press starts the next dialogue.</summary>
    const float STEP = 0.5f;

    float m_fEnd = float.MinValue, m_fSilentUntil;
    Vector3 m_vPlace;

    /// <summary>Whether a press of the attack button or of Enter was still meant for the dialogue.</summary>
    public bool IsFresh => Clock.Time < m_fEnd + HASTE;

    static Vector3 Place => UnitManager.Instance?.PC?.p_Transform.Position ?? default;

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        if (UIManager.Instance is { } ui && (ui.IsOpenUI(eUI_TYPE.Dialog) || ui.IsOpenUI(eUI_TYPE.QuestReward)))
            (m_fEnd, m_fSilentUntil, m_vPlace) = (Clock.Time, Clock.Time + PAGES, Place);
        // A player who still presses Enter again and again hasn't noticed yet that the dialogue is over.
        else if (IsFresh && Input.KeyPressed("Enter")) m_fEnd = Clock.Time;
    }

    /// <summary>Called when a press would start a dialogue. Returns whether it was still meant for the last one.</summary>
    public bool TakesPress()
    {
        if (Clock.Time > m_fSilentUntil || Vector3.Distance(Place, m_vPlace) >= STEP) return false;
        m_fSilentUntil = Math.Max(m_fSilentUntil, Clock.Time + HASTE);
        return true;
    }
}
