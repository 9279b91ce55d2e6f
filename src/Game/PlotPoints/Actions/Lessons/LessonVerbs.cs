namespace Gildenrow;

/// <summary>What a lesson can do with a target.</summary>
[Flags]
public enum LessonVerbs { None = 0, Dim = 1, Finger = 2, Highlight = 4 }
