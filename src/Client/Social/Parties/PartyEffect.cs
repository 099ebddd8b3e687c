/*
 * Fills a table with the buff of each party size when the component is enabled, and shows the buff
 * that applies now. ShowPresent is static, so that the invitation window can write the same
 * figures into its own labels.
 */
using Ardo.Data;
using buff_meta;

namespace Ardo.Social;

/// <summary>Lists the party buff for each number of members, and shows the current one.</summary>
public sealed class PartyEffect : Component
{
    const int PEOPLE = 57404, EFFECT = 57405;
    /// <summary>
    /// Turns the stored buff values into the displayed number: 500 becomes 5.
    /// </summary>
    const float PERCENT = 0.01f;

    public List<PartyMemberEffect> m_effects = [];
    public Label m_lbCurrentEffect = null!;

    public sealed class PartyMemberEffect
    {
        public Label m_lbMemberCount = null!, m_lbBuffdescription = null!;
    }

    /// <summary>Shows the number of members and the buff of the current party.</summary>
    public static void ShowPresent(Label count, Label effect)
    {
        int people = DataManager.Instance.Access<Party>().PartyMemberCount;
        count.Text = LocalizeText.Translation(PEOPLE, people);
        effect.Text = LocalizeText.Translation(EFFECT, PartyManager.GetPartyBuffEffect() * PERCENT);
    }

    protected override void OnEnabled()
    {
        List<BuffLevelData> levels = PartyManager.PartyBuffLevels;
        for (int i = 0; i < m_effects.Count; i++)
        {
            // A buff level stands for one member more than its number, so level 1 is labelled with
            // 2 people. Rows beyond the last level are blanked.
            m_effects[i].m_lbMemberCount.Text = i < levels.Count ? LocalizeText.Translation(PEOPLE, levels[i].Level + 1) : "";
            m_effects[i].m_lbBuffdescription.Text = i < levels.Count ? LocalizeText.Translation(EFFECT, PartyManager.EffectOf(levels[i]) * PERCENT) : "";
        }
        m_lbCurrentEffect.Text = LocalizeText.Translation(EFFECT, PartyManager.GetPartyBuffEffect() * PERCENT);
    }

    [Bound]
    void OnClose() => Node.Active = false;
}
