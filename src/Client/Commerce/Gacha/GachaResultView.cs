using Ardo.Options;

namespace Ardo.Commerce;

/// <summary>Shows the cards of a draw one by one. Items that the player already owns then turn into pieces.</summary>
public abstract class GachaResultView : Component
{
    const float EACH_CARD = 0.3f, SINGLE_TURNS_AFTER = 0.5f;

    Routine? m_coOpenItem;

    /// <summary>The cards of the present draw.</summary>
    protected abstract IReadOnlyList<GachaCard> Cards { get; }

    /// <summary>Shows the cards one after the other, and sends a message after the last card.</summary>
    public void AutoPlayOpen()
    {
        Node.Active = true;
        m_coOpenItem?.Stop();
        m_coOpenItem = StartRoutine(coOpenItem());
    }

    /// <summary>Shows all cards at once.</summary>
    public void SkipOpen()
    {
        m_coOpenItem?.Stop();
        Node.Active = true;
        PlayChime();
        foreach (GachaCard card in Cards)
        {
            card.Node.Active = true;
            card.ShowPieces(turns: false);
        }
        MessageSender.Instance.StoreOpenGachaCard(bFinished: true);
    }

    static void PlayChime() => SoundManager.Instance?.PlayShotUI(SoundManager.eSOUND_TYPE_UI.ItemLevelUp);

    IEnumerator coOpenItem()
    {
        yield return null;
        foreach (GachaCard card in Cards)
        {
            card.Node.Active = true;
            PlayChime();
            if (Cards.Count > 1) yield return Wait.Seconds(EACH_CARD);
        }
        GachaCard[] doubles = [.. Cards.Where(card => card.Pieces > 0)];
        if (doubles.Length > 0) yield return Wait.Seconds(Cards.Count > 1 ? EACH_CARD : SINGLE_TURNS_AFTER);
        float turn = 0;
        foreach (GachaCard card in doubles)
        {
            turn = card.ShowPieces(turns: true);
            if (Cards.Count > 1) yield return Wait.Seconds(EACH_CARD);
        }
        yield return Wait.Seconds(turn);
        MessageSender.Instance.StoreOpenGachaCard(bFinished: true);
    }
}
