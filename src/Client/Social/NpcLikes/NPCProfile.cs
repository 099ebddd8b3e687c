using item_meta;
using npclike_meta;

namespace Ardo.Social;

/// <summary>The profile of an NPC: personal data, and how much he likes each category of gifts.</summary>
public sealed class NPCProfile : Component
{
    /// <summary>The values from age to weight, in the order of <see cref="ProfileType_e"/>.</summary>
    public List<Label> m_listProfileValue = [];

    /// <summary>One row of hearts per category of gifts.</summary>
    public List<NPCLikeMark> m_listGiftValue = [];

    public Label m_lbDesc = null!;

    /// <summary>The names of the NPC's voice actor and artist.</summary>
    public List<Label> m_listMakerValue = [];

    public void Set(npclike_data row)
    {
        foreach (like_profile profile in row.Profile_lists ?? [])
        {
            Label? label = profile.Profile_type == (int)ProfileType_e.Information
                ? m_lbDesc : m_listProfileValue.ElementAtOrDefault(profile.Profile_type - (int)ProfileType_e.Age);
            label?.Text = profile.Profile_note;
        }
        foreach ((Label label, string? maker) in m_listMakerValue.Zip([row.Voice_name, row.Artist_name])) label.Text = maker ?? "";
        for (int i = 0; i < m_listGiftValue.Count; i++)
            m_listGiftValue[i].SetHeartCount(row.Like_lists?.Find(like => like.Type == (int)EquipGroupType_e.Gift_accessory + i)?.Like_point ?? 0);
    }
}
