namespace Ardo.Social;

/// <summary>Shows a value as a row of hearts.</summary>
public sealed class NPCLikeMark : Component
{
    public List<Node> m_listHeartImage = [];

    public void SetHeartCount(int nCount)
    {
        for (int i = 0; i < m_listHeartImage.Count; i++) m_listHeartImage[i].Active = i < nCount;
    }
}
