namespace Ardo.Core;

/// <summary>A singleton that is created at its first use and exists until the process ends.</summary>
public abstract class Singleton<T>
    where T : class, new()
{
    static T? instance;

    static Singleton()
    {
        App.Reset.Add(static () => instance = null);
        Managers.Add(typeof(T), static () => instance);
    }

    public static T Instance => instance ??= new T();
}
