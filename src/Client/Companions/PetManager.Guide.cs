namespace Ardo.Companions;

public sealed partial class PetManager
{
    /// <summary>The next play that the server tells of is with this one.</summary>
    public void ExpectPlay(int nInstantId)
    {
        EndExchange();
        (m_nExchangePlayerInstantId, m_eExchange, m_bPlayAsk) = (nInstantId, eEXCHANGE.Asking, true);
        Delay();
    }
}
