namespace Ardo.Items;

/// <summary>The pages of the plate window, and what it opens with.</summary>
public static class PlateUI
{
    public enum ePHASE
    {
        _None = -1,
        Equipment,
        Compose,
        Carving,
        Change,
        _Max,
    }

    /// <param name="m_lSelectPlate">The plate that is chosen at first; 0 for none.</param>
    public readonly record struct PlateParam(ePHASE m_ePhase, long m_lSelectPlate = 0);
}
