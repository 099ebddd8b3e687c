using Ardo.CutScenes;
using Ardo.Data;

namespace Ardo.World;

/// <summary>
/// Shows the objects below it only to a player who has completed a quest, such as a light that the story has lit. They aren't shown in cut-scenes, which have
/// lights of their own.
/// </summary>
public sealed class ShownAfterQuest : Component
{
    public int m_nQuest;

    protected override void OnCreated() => Update();

    protected override void Update()
    {
        bool shows = DataManager.Instance.Access<Quest>().IsComplete(m_nQuest) && Node.GetAbove<CutSceneLocation>() is null;
        foreach (Node part in Node.Children) part.Active = shows;
    }
}
