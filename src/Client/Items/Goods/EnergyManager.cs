using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;

namespace Ardo.Items;

/// <summary>The player's energy, which dungeons and crafting cost.</summary>
public sealed class EnergyManager : Singleton<EnergyManager>
{
    const int ENERGY = 50013, NOT_ENOUGH = 1106;

    public Observable<int> Energy { get; } = new(0);

    public Observable<int> EnergyMax { get; } = new(0);

    public void Set(int energy, int energyMax)
    {
        (EnergyMax.Value, Energy.Value) = (energyMax, energy);
        BadgeManager.Instance.UpdateBadge(eBadgeType.ColosseumItem);
    }

    public void Clear() => Set(0, 0);

    /// <summary>Reads the energy from the player's character.</summary>
    public void Follow()
    {
        if (DataManager.Instance.Player is { } player) Set(player[SyncVar.PC_ENERGY], MetaFunc.GetEnergyMax());
    }

    /// <summary>Whether there is enough energy; otherwise the player gets a message. The energy isn't subtracted here, but by the server.</summary>
    /// <param name="target">What the energy is for, used in the message.</param>
    public bool TryUseEnergy(string target, int energy)
    {
        if (Energy.Value >= energy) return true;
        MsgBoxUI.Show(LocalizeText.Translation(ENERGY), LocalizeText.Translation(NOT_ENOUGH, target));
        return false;
    }
}
