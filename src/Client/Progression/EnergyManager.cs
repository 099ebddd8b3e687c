namespace Ardo.Progression;

/// <summary>What the player can still spend on dungeons, and when it comes back.</summary>
public sealed class EnergyManager : Singleton<EnergyManager>
{
    public Observable<int> Energy { get; } = new(0);

    public Observable<int> EnergyMax { get; } = new(0);

    public void Set(int energy, int energyMax) => (EnergyMax.Value, Energy.Value) = (energyMax, energy);

    public void Clear() => Set(0, 0);
}
