/*
 * Fills the info panel for the selected character. SetInfo finds the zone and lets it decide
 * between SetNumbers and SetNoNumbers; both fill the bars and labels and return the maximum
 * energy, which SetInfo passes on to EnergyManager.
 */
using Ardo.Data;
using Ardo.Items;
using characterlevel_meta;
using zone_meta;

namespace Ardo.Lobby;

// Information about the selected character.
public sealed partial class LobbyUI_Select
{
    const int ON_THE_ROAD = 53005;

    void SetInfo(ardo_msg_lobby.LobbyCharacterInfo character)
    {
        m_spJob.SpriteName = GameDataFunc.GetClassIconNameInLobby(character.JobType);
        m_lbName.Text = Label.Escape(character.Name);
        m_lbLevel.Text = $"LV. {character.Level}";
        // A zone id below 1 means that the character has no zone yet, so the prologue zone is
        // used.
        zone_data? zone = MetaTable.Instance.Get<zone_data>(
            character.Zone_meta_id < 1 ? DataManager.Instance.Access<Data.World>().PrologueZoneMetaId : character.Zone_meta_id);
        m_lbPosition.Text = zone?.ZoneName ?? LocalizeText.Translation(ON_THE_ROAD);
        // In the prologue or an unknown zone the panel shows zeros and the maximum energy is 0.
        int energyMax = zone is null or { Prologue: true } ? SetNoNumbers() : SetNumbers(character);
        EnergyManager.Instance.Set(character.Energy, energyMax);
        m_objInfoRoot.Active = true;
    }

    int SetNoNumbers()
    {
        m_pbExp.Value = m_pbHP.Value = 0;
        m_lbHP.Text = m_lbPower.Text = m_lbExpRate.Text = "0";
        return 0;
    }

    int SetNumbers(ardo_msg_lobby.LobbyCharacterInfo character)
    {
        bool most = MetaFunc.IsMaxLevel(character.Level);
        m_pbExp.Value = most ? 1 : MetaFunc.CalculateExpRate(character.Level, character.Exp);
        // The cast cuts off decimals, so a rate of 0.999 shows 99%, not 100%.
        m_lbExpRate.Text = most ? "MAX" : $"{(int)(m_pbExp.Value * 100)}%";
        // A maximum below 1 shows a full bar and avoids dividing by zero. Without the cast, 50 /
        // 100 would be 0 in integers.
        m_pbHP.Value = character.Maxhp < 1 ? 1 : (float)character.Hp / character.Maxhp;
        m_lbHP.Text = UiFormat.Number(character.Hp);
        m_lbPower.Text = UiFormat.Number(character.Cp);
        return MetaTable.Instance.Get<characterlevel_data>(character.Level)?.MaxEnergy ?? 0;
    }
}
