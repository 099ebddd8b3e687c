using Ardo.Data;
using Ardo.People;

namespace Ardo.World;

/// <summary>Shows the emblem of the guild that owns this place.</summary>
public sealed class ProbGuildMark : Component
{
    public List<Node> m_Marks = [];

    Texture? m_GuildMarkTex;

    protected override void OnEnabled()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        if (m_GuildMarkTex is not null) return;
        if (world.GuildName.Length > 0) m_GuildMarkTex = GuildMarks.GetEmblem(world.GuildEmblem);
        foreach (MeshRenderer sign in m_Marks.SelectMany(mark => mark.GetAll<MeshRenderer>(below: true, inactive: true))
            .Where(part => part is not SkinnedRenderer))
        {
            // If no guild owns the place, the emblem is hidden.
            sign.Node.Active = m_GuildMarkTex is not null;
            if (m_GuildMarkTex is not null) sign.Material.Set("_MainTex", m_GuildMarkTex);
        }
    }
}
