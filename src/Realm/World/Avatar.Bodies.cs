namespace Ardo.Realm.World;

// A character gets a new avatar with each zone change, channel change and reconnect. This file contains everything that the new avatar takes over from the last
// one.
public sealed partial class Avatar
{
    /// <summary>Saves the state that the next avatar takes over.</summary>
    internal void SaveForNextAvatar() => Character.Transient<LastBody>().Keep(this);

    /// <summary>
    /// Takes over the state of the last avatar, so that players can't remove an effect by reconnecting. Only a change to another zone ends the effects of a
    /// fight. Health in runs is saved by the run, and cool-downs are saved in <see cref="World.ActionLimits"/>.
    /// </summary>
    internal void RestoreFromLastAvatar(SkillBuffs skillBuffs)
    {
        LastBody last = Character.Transient<LastBody>();
        if (last.Avatar is not { } before || before.Zone.Row.Meta_id != Zone.Row.Meta_id || before.Zone.Run != Zone.Run)
            return;
        (Spirit, Totals, LastFightAt, SeesUntil) = (before.Spirit, before.Totals, before.LastFightAt, before.SeesUntil);
        (ReturnPosition, LastFight, Dialogue) = (before.ReturnPosition, before.LastFight, before.Dialogue);
        Variables[Wire.SyncVar.PC_FIGHTING_SPIRIT_STATUS] = (int)Spirit.Status;
        skillBuffs.PassOn(last.Buffs, this);
    }

    /// <summary>The state of a character's last avatar.</summary>
    sealed class LastBody
    {
        public Avatar? Avatar { get; private set; }

        public Buff[] Buffs { get; private set; } = [];

        public void Keep(Avatar avatar) => (Avatar, Buffs) = (avatar, [.. avatar.Buffs]);
    }
}
