
namespace Ardo.Core;

// Finding objects in a tree, and copying them.
public static partial class EngineFunc
{
    /// <summary>The first object of this name, from <paramref name="trans"/> itself downwards.</summary>
    public static Node? FindChildByName(string strName, Node trans)
    {
        if (trans.Name == strName) return trans;
        foreach (Node child in trans.Children)
            if (FindChildByName(strName, child) is { } found) return found;
        return null;
    }

    /// <summary>Adds all objects below whose names contain the word; a child's own match comes after those below it.</summary>
    public static void FindChildsBySearchWord(string searchWord, Node parent, List<Node> results)
    {
        foreach (Node child in parent.Children)
        {
            FindChildsBySearchWord(searchWord, child, results);
            if (child.Name.Contains(searchWord)) results.Add(child);
        }
    }

    /// <summary>Adds all objects below, each before those below it.</summary>
    public static void CollectChildsInHierarchy(Node parent, List<Node> collectBuffer)
    {
        foreach (Node child in parent.Children)
        {
            collectBuffer.Add(child);
            CollectChildsInHierarchy(child, collectBuffer);
        }
    }

    /// <summary>Adds one component of this kind for each object that has it, inactive ones included.</summary>
    public static void GetComponentsInHierarchy<T>(Node parent, List<T> collectBuffer)
        where T : class
    {
        if (parent.Get<T>() is { } component) collectBuffer.Add(component);
        foreach (Node child in parent.Children) GetComponentsInHierarchy(child, collectBuffer);
    }

    /// <summary>The first component of this kind on active objects, else on inactive ones.</summary>
    public static T? GetComponentInHierarchy<T>(Node parent)
        where T : class => parent.GetBelow<T>() ?? parent.GetBelow<T>(inactive: true);

    /// <summary>Adds a component like the original to another object, with the values of its public fields.</summary>
    public static T? CopyComponent<T>(T original, Node destination)
        where T : Component => CopyComponent(destination, original) as T;

    /// <summary>What is known already, else the component on the same object; its absence is logged.</summary>
    public static T? GetComponentIfNull<T>(Component that, T? cachedT)
        where T : Component
    {
        if (cachedT.Live() is not null) return cachedT;
        T? component = that.Node.Get<T>();
        if (component is null) Debug.LogWarning($"GetComponent of type {typeof(T).Name} failed on {that.Node.Name}");
        return component;
    }

    /// <summary>A copy of an object, or of a component with its object.</summary>
    public static T? InstantiateObj<T>(T? obj)
        where T : EngineObject => obj switch
        {
            Node node => node.Copy() as T,
            Component component => component.Copy() as T,
            // What lies on no object is never changed, so it needs no copy.
            _ => obj,
        };

    /// <summary>A copy of a template that comes with the program; none when it is missing.</summary>
    public static T? InstantResourceObj<T>(string strPath)
        where T : EngineObject
    {
        Debug.Log("InstantResourceObj : ", strPath);
        if (BuiltInAssets.Load<T>(strPath) is { } template) return InstantiateObj(template);
        Debug.LogErrorFormat("{0} is null!!", strPath);
        Service.Log(strPath + " is null!!");
        return null;
    }
}
