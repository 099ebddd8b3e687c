using System.Globalization;
using Ardo.Options;

namespace Ardo.Core;

/// <summary>Small operations on objects, times and cameras.</summary>
public static partial class Util
{
    /// <summary>Puts an object under a parent, straight and at full size.</summary>
    public static void setParents(Node current, Node parents, bool isSameLayer = false)
    {
        current.SetParent(parents, keepWorld: false);
        current.ResetTransform();
        if (isSameLayer) current.SetLayer(parents.Layer);
    }

    /// <summary>The same, but its size stays.</summary>
    public static void setParentsExceptScale(Node current, Node parents, bool isSameLayer = false)
    {
        Vector3 scale = current.LocalScale;
        setParents(current, parents, isSameLayer);
        current.LocalScale = scale;
    }

    /// <summary>The object of this name, rather one under active parents.</summary>
    public static Node? findRecursive(Node? current, string name)
    {
        if (current is null || current.Name == name) return current;
        Node? hidden = null;
        foreach (Node child in current.Children)
        {
            if (findRecursive(child, name) is not { } found) continue;
            if (child.ActiveInTree) return found;
            hidden = found;
        }
        return hidden;
    }

    public static Node? findRecursiveTag(Node current, string tagName) =>
        current.Tag == tagName
            ? current : current.Children.Select(child => findRecursiveTag(child, tagName)).FirstOrDefault(found => found is not null);

    public static Node? findGameObjectWidhTag(string name, string tagName) => Node.FindTag(tagName, name);

    /// <summary>Lets every material below look its shader up anew, inactive ones too.</summary>
    public static void ReAssignShader(Node obj)
    {
        foreach (Renderer renderer in obj.GetAll<Renderer>(below: true, inactive: true)) renderer.Materials.Each(ReAssignShader);
    }

    /// <summary>Naming a shader is what makes the material look for it.</summary>
    public static void ReAssignShader(Material mat)
    {
        string name = mat.Shader;
        mat.Shader = name;
    }

    /// <summary>Turns every face of a figure's mesh inside out, for all who share it.</summary>
    public static void skinMeshFlip(Node go)
    {
        if (go.Get<SkinnedRenderer>() is not { Mesh: { } nearest } renderer) return;
        foreach (Mesh mesh in renderer.LodMeshes.Prepend(nearest).Distinct()) mesh.Triangles = [.. Enumerable.Reverse(mesh.Triangles)];
    }

    public static void changeLayersRecursively(Node current, string name) => current.SetLayer(name);

    /// <summary>Collects what lies below, up to the first effect on each level.</summary>
    public static void GetRecursiveTransform(Node trans, List<Node> list)
    {
        foreach (Node child in trans.Children)
        {
            if (child.Get<FxClear>() is not null) return;
            list.Add(child);
            GetRecursiveTransform(child, list);
        }
    }

    public static IEnumerator waitThenCallback(float time, Action callback)
    {
        yield return Wait.Seconds(time);
        callback();
    }

    public static IEnumerator waitThenCallbackNextFrame(Action callback)
    {
        yield return Wait.EndOfFrame;
        callback();
    }

    /// <summary>Goes on when nothing plays any more.</summary>
    public static IEnumerator WaitForAnimation(ClipPlayer animation)
    {
        do yield return null;
        while (animation.IsPlaying());
    }

    /// <summary>The first Monday after today.</summary>
    public static DateTime getNewWeekMonday()
    {
        DateTime today = Clock.Now.Date;
        return today.AddDays(((int)DayOfWeek.Monday - (int)today.DayOfWeek + 6) % 7 + 1);
    }

    public static DateTime getNextDay() => Clock.Now.Date.AddDays(1);

    public static string pathForDocumentsFile(string filename) => Path.Combine(Device.DataFolder, filename);

    /// <summary>A whole number between both, which may come too.</summary>
    public static int RandomRange(int min, int max) => min == max ? min : App.Random.Next(min, max + 1);

    /// <summary>The numbers from 0 on, each changed for one at a place between the two.</summary>
    public static int[] shuffle(int nStart, int nEnd, int[] arVal)
    {
        for (int i = 0; i < arVal.Length; i++) arVal[i] = i;
        for (int i = arVal.Length - 1; i >= 0; i--)
        {
            int k = RandomRange(nStart, nEnd);
            (arVal[i], arVal[k]) = (arVal[k], arVal[i]);
        }
        return arVal;
    }

    /// <summary>Calls a public method without arguments, if there is one.</summary>
    public static void CallMethodByReflex(object target, string name) => target.GetType().GetMethod(name, [])?.Invoke(target, null);

    public static T? To<T>(object? value) => (T?)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
}
