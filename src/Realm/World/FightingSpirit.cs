using Ardo.Wire;
using skill_meta;

namespace Ardo.Realm.World;

/// <summary>What blows kindle in a character: once it is full, the next skill sets it alight, and it burns down.</summary>
public sealed class FightingSpirit(GameConstants.Spirit rules)
{
    const double Fury = 1.25;

    double m_amount;

    public FightingSpiritStatusType_e Status { get; private set; }

    /// <summary>Whoever burns strikes harder.</summary>
    public double Strength => Status == FightingSpiritStatusType_e.FightingSpiritStatus_Ing ? Fury : 1;

    /// <summary>True when this has filled it. Blows add nothing to a spirit that is full or burns; what fills it at one stroke does so at any time.</summary>
    public bool Gain(Avatar avatar, double amount)
    {
        if (rules.Max_Size <= 0 || (Status != FightingSpiritStatusType_e._BEGIN && amount < rules.Max_Size) || (m_amount += amount) < rules.Max_Size)
            return false;
        m_amount = rules.Max_Size;
        Turn(avatar, FightingSpiritStatusType_e.FightingSpiritStatus_Ready);
        return true;
    }

    public void Ignite(Avatar avatar)
    {
        if (Status == FightingSpiritStatusType_e.FightingSpiritStatus_Ready)
            Turn(avatar, FightingSpiritStatusType_e.FightingSpiritStatus_Ing);
    }

    /// <summary>Time passes; the dead lose all of it.</summary>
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
