namespace Zolo.Engine;

/// <summary>The keys that the program knows. Escape is the back key.</summary>
public enum Key
{
    None, Escape, Enter, Space, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
}

/// <summary>Something that takes typed text while it has the focus.</summary>
public interface ITakesText
{
    void Type(string text);
    void Press(Key key);
    /// <summary>Chooses the whole text: what is typed next replaces it.</summary>
    void ChooseAll();
    /// <summary>What a copy takes.</summary>
    string Chosen { get; }
    /// <summary>Another one took the focus, or none has it.</summary>
    void LoseFocus();
}
