namespace Ardo.Companions;

public sealed partial class PetManager
{
    /// <summary>
    /// Makes the server's next play result apply to this unit, as if the player had sent it a request. Used by the tutorial, in which the other pet belongs to
    /// an NPC.
    /// </summary>
    public void ExpectPlay(int nInstantId)
    {
        EndExchange();
        (m_nExchangePlayerInstantId, m_eExchange, m_bPlayAsk) = (nInstantId, eEXCHANGE.Asking, true);
        Delay();
    }
}
