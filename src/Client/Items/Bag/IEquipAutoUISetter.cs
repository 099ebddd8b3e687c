namespace Ardo.Items;

/// <summary>What is proposed for the places of the body: better gear, or better jewels in it.</summary>
interface IEquipAutoUISetter
{
    /// <summary>The heading, and what is said below it.</summary>
    (int Title, int Words) Texts { get; }

    /// <summary>Gear can take over the steps of what it replaces, for gold.</summary>
    bool PassesOn { get; }

    /// <summary>What would be new in a place; none where everything stays.</summary>
    EquipChange? In(int place, bool passOn);

    /// <summary>Leaves a place as it is.</summary>
    void LeaveOut(int place);

    void Confirm(bool passOn);
}
