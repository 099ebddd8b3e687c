namespace Ardo.Realm.World;

// A character gets a new body with each zone, channel and line. The next one takes over what the last one had: here, and nowhere else.
public sealed partial class Avatar
{
    /// <summary>Keeps what the next body takes over, since what lies on this one ends with it.</summary>
    internal void SaveForNextAvatar() => Character.Transient<LastBody>().Keep(this);

    /// <summary>
    /// Nobody gets rid of anything by coming in anew. Only whoever has travelled leaves behind what a fight has left on him; runs keep the health of their
    /// people, and <see cref="World.ActionLimits"/> when each skill is ready.
    /// </summary>
    internal void RestoreFromLastAvatar(SkillBuffs skillBuffs)
    {
        LastBody last = Character.Transient<LastBody>();
        if (last.Avatar is not { } before || before.Zone.Row.Meta_id != Zone.Row.Meta_id || before.Zone.Run != Zone.Run)
            return;
        (Spirit, Totals, FoughtAt, Offered) = (before.Spirit, before.Totals, before.FoughtAt, before.Offered);
        (ReturnPosition, ListensAt, HearsSomebody, Watches, PeaceAt) = (before.ReturnPosition, before.ListensAt, before.HearsSomebody, before.Watches,
            before.PeaceAt);
        (m_struckAt, m_peaceSince) = (before.m_struckAt, before.m_peaceSince);
        Variables[Wire.SyncVar.PC_FIGHTING_SPIRIT_STATUS] = (int)Spirit.Status;
        skillBuffs.PassOn(last.Effects, this);
    }

    /// <summary>How a character stood when it was seen last.</summary>
    sealed class LastBody
    {
        public Avatar? Avatar { get; private set; }

        public Buff[] Effects { get; private set; } = [];

        public void Keep(Avatar avatar) => (Avatar, Effects) = (avatar, [.. avatar.Buffs]);
    }
}
