namespace Ardo.DevTools;

/// <summary>Pools copies of nodes and reuses the oldest copy first, even if it is still visible. Copies far behind the camera are hidden.</summary>
public sealed class PoolManager : Component
{
    const float BEHIND = 25;

    readonly Dictionary<Node, Queue<Node>> pool = [];

    public Camera? cam { get; set; }

    public void CreatePool(Node gameObj, int numberOfObj)
    {
        if (!pool.TryAdd(gameObj, [])) return;
        for (int i = 0; i < numberOfObj; i++)
        {
            Node copy = gameObj.Copy(Node);
            copy.Active = false;
            pool[gameObj].Enqueue(copy);
        }
    }

    public void Reuse(Node gameObj, Vector3 position)
    {
        Node copy = pool[gameObj].Dequeue();
        (copy.Active, copy.LocalPosition) = (true, position);
        pool[gameObj].Enqueue(copy);
    }

    protected override void Update()
    {
        foreach (Node copy in pool.Values.SelectMany(static copies => copies))
            if (cam is not null && copy.Position.Z + BEHIND < cam.Node.Position.Z) copy.Active = false;
    }
}
