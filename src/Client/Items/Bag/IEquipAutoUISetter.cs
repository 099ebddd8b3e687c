namespace Ardo.Items;

/// <summary>The changes that <see cref="EquipAutoUI"/> proposes: better equipment or better socket items.</summary>
interface IEquipAutoUISetter
{
    /// <summary>Ids of the window's title and description.</summary>
    (int Title, int Words) Texts { get; }

    /// <summary>Whether new equipment can take over the reinforcement level of the old one for gold.</summary>
    bool PassesOn { get; }

    /// <summary>Returns the proposed change of a slot; null if the slot stays as it is.</summary>
    EquipChange? In(int place, bool passOn);

    /// <summary>Excludes a slot from the proposed changes.</summary>
    void LeaveOut(int place);

    void Confirm(bool passOn);
}
