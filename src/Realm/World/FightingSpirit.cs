using Ardo.Wire;
using skill_meta;

namespace Ardo.Realm.World;

/// <summary>
/// A character's fighting spirit. Hits increase it. When it is full, the next skill activates it. While it is active, it decreases until it is empty.
/// </summary>
public sealed class FightingSpirit(GameConstants.Spirit rules)
{
    const double Fury = 1.25;

    double m_amount;

    public FightingSpiritStatusType_e Status { get; private set; }

    /// <summary>Factor for the character's damage, which is higher while the spirit is active.</summary>
    public double DamageFactor => Status == FightingSpiritStatusType_e.FightingSpiritStatus_Ing ? Fury : 1;

    /// <summary>
    /// Adds fighting spirit. Returns whether it has become full. While it is already full or active, the amount is ignored unless it fills the whole gauge at
    /// once.
    /// </summary>
    public bool Gain(Avatar avatar, double amount)
    {
        if (rules.Max_Size <= 0 || (Status != FightingSpiritStatusType_e._BEGIN && amount < rules.Max_Size) || (m_amount += amount) < rules.Max_Size)
            return false;
        m_amount = rules.Max_Size;
        Turn(avatar, FightingSpiritStatusType_e.FightingSpiritStatus_Ready);
        return true;
    }

    public void Activate(Avatar avatar)
    {
        if (Status == FightingSpiritStatusType_e.FightingSpiritStatus_Ready)
            Turn(avatar, FightingSpiritStatusType_e.FightingSpiritStatus_Ing);
    }

    /// <summary>Decreases an active fighting spirit with time. A dead character loses all of it.</summary>
    public void Burn(Avatar avatar, double seconds)
    {
        if (Status == FightingSpiritStatusType_e.FightingSpiritStatus_Ing)
            m_amount -= rules.Decrease * seconds;
        if (avatar.IsDead)
            m_amount = 0;
        if (m_amount <= 0 && Status != FightingSpiritStatusType_e._BEGIN)
            Turn(avatar, FightingSpiritStatusType_e._BEGIN);
    }

    void Turn(Avatar avatar, FightingSpiritStatusType_e status)
    {
        Status = status;
        avatar.Zone.SetVariables(avatar, (SyncVar.PC_FIGHTING_SPIRIT_STATUS, (int)status));
    }
}
