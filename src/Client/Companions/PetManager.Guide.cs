namespace Ardo.Companions;

public sealed partial class PetManager
{
    /// <summary>
    /// Prepares for the player's pet to play with this unit's pet without the usual request to another player. Used by the tutorial; the server's next play
    /// result then applies to this unit.
    /// </summary>
    public void ExpectPlay(int nInstantId)
    {
        EndExchange();
        (m_nExchangePlayerInstantId, m_eExchange, m_bPlayAsk) = (nInstantId, eEXCHANGE.Asking, true);
        Delay();
    }
}
