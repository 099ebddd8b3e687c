/*
 * Keeps a table of the units that the realm's messages have shown to the player, and checks it
 * against the units that the realm holds visible. Enter starts the table with the own character
 * alone, Take adds, changes and removes entries, and Compare returns a fact for what differs.
 * Enter has to run before Take, since the answer about automatic consumption reads the own entry
 * without looking whether it exists. IsDead and AnyOther read the same table.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_msg_area;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The units in the zone, as the player sees them: who is there, their names, guilds, teams and variables.</summary>
sealed class SightScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>How a unit appears matters only in that moment, and after a login the client keeps the chosen potion by itself.</summary>
    static readonly SyncVar[] s_other = [SyncVar.UNIT_SPAWN_ANI_TYPE, SyncVar.PC_AUTO_RECOVERY_ITEM];

    /// <summary>
    /// Keyed by the unit's instance id. The own character is an entry like the others, under
    /// Player.Unit.
    /// </summary>
    readonly Dictionary<int, View> m_units = [];

    /// <summary>Whether the own character is dead.</summary>
    public bool IsDead => m_units.TryGetValue(Player.Unit, out View? own) && own.Variables.GetValueOrDefault(SyncVar.UNIT_HP) == 0;

    /// <summary>Returns the unit of any player in sight; 0 if there is none.</summary>
    public int AnyOther() => Log.Pick(Play.Players.Where(other => other != Player && m_units.ContainsKey(other.Unit)))?.Unit ?? 0;

    public override void Enter(CharacterInfo2 self)
    {
        m_units.Clear();
        // Alliance and Team stay null here. Compare then uses the realm's values in their place,
        // so they can't differ until an update sets them.
        m_units[Player.Unit] = new() { Name = self.Name, Guild = self.Guild_name, Variables = WorldHost.Variables(self) };
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            case sn_zone_fade_in { Fade_in_units: var units }:
                units.ForEach(Show);
                break;
            case sn_zone_fade both:
                // One message can carry both lists, and either may be missing. Hiding comes
                // second, so a unit in both lists ends up hidden.
                both.Fade_in_units?.ForEach(Show);
                both.Fade_out_infos?.ForEach(Hide);
                break;
            case sn_zone_fade_out { Fade_out_infos: var units }:
                units.ForEach(Hide);
                break;
            // The guard skips units that aren't in the table, here and in the cases below. IsDead
            // reads this variable, so 0 for the own unit means death.
            case sn_zone_mod_hp change when m_units.TryGetValue(change.Instant_id, out View? view):
                view.Variables[SyncVar.UNIT_HP] = change.Hp;
                break;
            // Whoever changes between a private phase and the shared zone sees nobody until the realm shows them again.
            case sn_zone_phase:
                // ToArray settles which ids go before the loop changes the dictionary that they
                // come from. The own entry stays, because IsDead and later messages need it.
                foreach (int unit in m_units.Keys.Where(unit => unit != Player.Unit).ToArray())
                    m_units.Remove(unit);
                break;
            case ardo_msg_inventory.sa_autoconsume_regist answer:
                m_units[Player.Unit].Variables[SyncVar.PC_AUTO_RECOVERY_ITEM] = answer.Auto_consume_item.Item_meta_id;
                break;
            case sn_zone_vehicle ride when m_units.TryGetValue(ride.UnitInstanceId, out View? view):
                view.Variables[SyncVar.PC_VEHICLE_META_ID] = ride.VehicleId;
                break;
            case sn_zone_update_unit update when m_units.TryGetValue(update.Unit_instant_id, out View? view):
                // A field that isn't marked in __isset holds only a default, and copying that
                // would wipe what is known. An update with just a team id leaves guild and
                // alliance as they are.
                view.Guild = update.__isset.guild_name ? update.Guild_name : view.Guild;
                view.Alliance = update.__isset.alliance_name ? update.Alliance_name : view.Alliance;
                view.Team = update.__isset.team_id ? update.Team_id : view.Team;
                // The values come packed, with a mask that tells which variables they belong to.
                // Variables that the mask leaves out keep their old value.
                if (update.Sync_var_values is { } values)
                    foreach ((SyncVar variable, int value) in BitMask.BitMaskOptimized(update.Sync_var_size, update.Sync_var_mask, values))
                        view.Variables[variable] = value;
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        // The own avatar goes through the same checks as the visible units, under the kind "own".
        foreach (Unit unit in avatar.VisibleUnits.Append(avatar))
        {
            string kind = unit == avatar ? "own" : unit.GetType().Name;
            // A unit missing from the table gives this one fact; without a view there is nothing
            // else to compare.
            if (!m_units.TryGetValue(unit.Id, out View? view))
            {
                yield return new($"unseen {kind}", null, unit.Name);
                continue;
            }
            // Null counts as empty text for names and guilds. A null alliance counts as empty for
            // others but as the realm's value for the own character, and a null team counts as the
            // realm's value for both.
            foreach (Fact fact in (Fact[])
                [new($"{kind} name", view.Name ?? "", unit.Name), new($"{kind} guild", view.Guild ?? "", unit.GuildName),
                new($"{kind} alliance", view.Alliance ?? (unit == avatar ? unit.AllianceName : ""), unit.AllianceName),
                new($"{kind} team", view.Team ?? unit.TeamId, unit.TeamId)])
            {
                if (!Equals(fact.Shown, fact.Real))
                    yield return fact;
            }
            // The own character is checked on its full Variables, others only on what they show. A
            // variable that was never sent counts as 0, so it differs only if the realm has
            // another value.
            foreach ((SyncVar variable, int value) in unit == avatar ? avatar.Variables : unit.Shown)
                if (!s_other.Contains(variable) && view.Variables.GetValueOrDefault(variable) != value)
                    yield return new($"{kind} {variable}", $"{unit.Name} {view.Variables.GetValueOrDefault(variable)}", value);
        }
        // The own entry is the extra one: with 3 visible units, 4 entries are right, and a fifth
        // belongs to a unit that should be gone.
        if (m_units.Count > avatar.VisibleUnits.Count + 1)
            yield return new("ghosts", Fact.Set(m_units.Keys.Except(avatar.VisibleUnits.Append(avatar).Select(unit => unit.Id))), "");
    }

    void Show(fade_in_info unit)
    {
        // The id is read from the variables. A unit that is shown again gets a new view, so
        // nothing of its old state lingers.
        Dictionary<SyncVar, int> variables = WorldHost.Variables(unit);
        m_units[variables.GetValueOrDefault(SyncVar.UNIT_INSTANT_ID)] =
            new() { Name = unit.Name, Guild = unit.Guild_name, Alliance = unit.Alliance_name, Team = unit.Team_id, Variables = variables };
    }

    void Hide(fade_out_info unit) => m_units.Remove(unit.Fade_out_instant_id);

    /// <summary>
    /// What the player was told about one unit. The name is fixed when the unit appears; the rest
    /// can change through later messages.
    /// </summary>
    sealed class View
    {
        public string? Name { get; init; }

        public string? Guild { get; set; }

        /// <summary>The name of the guild's alliance; null for the own character until it changes.</summary>
        public string? Alliance { get; set; }

        /// <summary>The unit's team; null for the own character until it changes.</summary>
        public long? Team { get; set; }

        public required Dictionary<SyncVar, int> Variables { get; init; }
    }
}
