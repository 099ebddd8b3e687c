namespace Ardo.Companions;

public sealed partial class PetManager
{
    /// <summary>Prepares for a play with this unit, so that the server's next result is applied to it. Used by the tutorial, which has no request.</summary>
    public void ExpectPlay(int nInstantId)
    {
        EndExchange();
        (m_nExchangePlayerInstantId, m_eExchange, m_bPlayAsk) = (nInstantId, eEXCHANGE.Asking, true);
        Delay();
    }
}
