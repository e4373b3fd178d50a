/*
 * Carries input both ways between one SDL window and its App. Window.Handle passes Handle the
 * events it doesn't take itself, and these become presses, moves, releases, keys and text on
 * app.Input. Window.Frame calls Follow after each step it draws, and that brings the App's wishes
 * back to the desktop: pointer shape, text input and the place of the field. Mouse buttons and
 * fingers both become numbered touches, and their positions go through OfWindow into the canvas's
 * units. Window.Reach turns off SDL's own translation between touch and mouse, so a finger doesn't
 * arrive twice.
 */
using System.Globalization;
using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Strivane.Stage;

/// <summary>Hands on to an App what the user does in its window.</summary>
sealed unsafe class WindowInput
{
    /// <summary>
    /// The order of the Key enum matters to Press: what stands at Key.A or after it counts as a
    /// shortcut and needs Ctrl, while what stands before it works alone.
    /// </summary>
    static readonly Dictionary<SDL_Keycode, Key> keys = new()
    {
        [SDL_Keycode.SDLK_ESCAPE] = Key.Back,
        [SDL_Keycode.SDLK_AC_BACK] = Key.Back,
        [SDL_Keycode.SDLK_RETURN] = Key.Enter,
        [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter,
        [SDL_Keycode.SDLK_SPACE] = Key.Space,
        [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_INSERT] = Key.Insert,
        [SDL_Keycode.SDLK_LEFT] = Key.Left,
        [SDL_Keycode.SDLK_RIGHT] = Key.Right,
        [SDL_Keycode.SDLK_UP] = Key.Up,
        [SDL_Keycode.SDLK_DOWN] = Key.Down,
        [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_PAGEUP] = Key.PageUp,
        [SDL_Keycode.SDLK_PAGEDOWN] = Key.PageDown,
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_A] = Key.A,
        [SDL_Keycode.SDLK_C] = Key.C,
        [SDL_Keycode.SDLK_V] = Key.V,
        [SDL_Keycode.SDLK_X] = Key.X,
        [SDL_Keycode.SDLK_Y] = Key.Y,
        [SDL_Keycode.SDLK_Z] = Key.Z,
    };

    readonly App app;
    readonly SDL_Window* window;
    /// <summary>
    /// The index is the touch's number for the App; null marks a number that is free again.
    /// </summary>
    readonly List<SDL_FingerID?> fingers = [];
    /// <summary>
    /// Each system cursor is made at its first use and kept. The pointer is held as nint, since C#
    /// takes no pointer type as a type argument.
    /// </summary>
    readonly Dictionary<Cursor, nint> cursors = [];
    /// <summary>
    /// The node for which text input was last switched. It trails app.Input.Focus until the next
    /// Follow.
    /// </summary>
    Node? focus;
    SKRectI place;
    SDL_Rect fieldArea;
    Cursor cursor;
    bool isLeftDown;

    public WindowInput(App app, SDL_Window* window)
    {
        this.app = app;
        this.window = window;
        app.Input.ReadClipboard = () => SDL_GetClipboardText() ?? "";
        app.Input.WriteClipboard = text => SDL_SetClipboardText(text);
        app.Input.WritePicture = PictureClipboard.Offer;
        ClickEcho.Silence();
    }

    public void Handle(in SDL_Event happened)
    {
        var to = app.Input;
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when TouchOf(happened.button) is { } touch:
                if (touch == 0) isLeftDown = true;
                // A left press sets the flag just before, so it passes; a right press passes only
                // while the left button is held.
                if (isLeftDown) to.Press(touch, InWindow(happened.button.x, happened.button.y), happened.button.clicks);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when TouchOf(happened.button) is { } touch:
                if (touch == 0) isLeftDown = false;
                to.Release(touch, InWindow(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                var held = happened.motion.state;
                var at = InWindow(happened.motion.x, happened.motion.y);
                to.Point(at);
                if (held.HasFlag(SDL_MouseButtonFlags.SDL_BUTTON_LMASK)) to.Move(0, at);
                if (held.HasFlag(SDL_MouseButtonFlags.SDL_BUTTON_RMASK)) to.Move(1, at);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                to.Point(null);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Turn(happened.wheel);
                break;
            case SDL_EventType.SDL_EVENT_PEN_MOTION:
                ClickEcho.Allow();
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                to.Press(Begin(happened.tfinger.fingerID), OfWindow(happened.tfinger.x, happened.tfinger.y));
                break;
            // A finger that has no slot, as after a cancel has cleared them, gives -1 here and is
            // ignored.
            case SDL_EventType.SDL_EVENT_FINGER_MOTION when fingers.IndexOf(happened.tfinger.fingerID) is >= 0 and var finger:
                to.Move(finger, OfWindow(happened.tfinger.x, happened.tfinger.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP when fingers.IndexOf(happened.tfinger.fingerID) is >= 0 and var finger:
                // The slot is emptied, not removed, or the fingers after it would slip to other
                // numbers in the middle of a drag.
                fingers[finger] = null;
                to.Release(finger, OfWindow(happened.tfinger.x, happened.tfinger.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                fingers.Clear();
                to.CancelTouches();
                break;
            // A resize is told here, in its turn: a release that follows it must find its touch gone.
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST or SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                // Only the App's touches end. Fingers still on the glass keep their slots, so no
                // new finger gets their number before they lift.
                to.CancelTouches();
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                to.Type(happened.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Press(happened.key);
                break;
        }
    }

    // A swipe on a touchpad is never quite straight.
    void Turn(in SDL_MouseWheelEvent wheel)
    {
        // The larger part wins and the other is dropped: x 2 and y 0.5 turn sideways by -2, x 0.2
        // and y -3 turn upright by -3. Equal parts count as upright.
        var isSideways = MathF.Abs(wheel.x) > MathF.Abs(wheel.y);
        app.Input.Wheel(InWindow(wheel.mouse_x, wheel.mouse_y), isSideways ? -wheel.x : wheel.y, isSideways);
    }

    void Press(in SDL_KeyboardEvent pressed)
    {
        var control = (pressed.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        var shift = (pressed.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0;
        var isKnown = keys.TryGetValue(pressed.key, out var key);
        // Ctrl+C goes out as a key, but C alone falls through to the branch below and may become
        // text. A held Escape goes back only once, while other keys repeat.
        if (isKnown && (key >= Key.A ? control : key != Key.Back || !pressed.repeat))
            app.Input.Press(key, shift, control, pressed.repeat);
        // Without a field to write in, the system tells no text.
        else if (focus == null && !control)
        {
            // The first text heeds the layout and the modifiers, the second is the key's own
            // letter: Shift+A gives "A" and "a".
            var written = Letter(SDL_GetKeyFromScancode(pressed.scancode, pressed.mod, false));
            if (written.Length > 0) app.Input.Type(written, Letter(pressed.key));
        }
    }

    // In India's scripts, a mark is a letter's vowel.
    static string Letter(SDL_Keycode key)
    {
        // Keys without a character have codes far above this. Cut down to a char, some would pass
        // for letters: F12 is 0x40000045 and would write "E".
        if ((uint)key > char.MaxValue) return "";
        var letter = (char)key;
        var isMark = char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;
        return isMark || char.IsLetter(letter) ? $"{letter}" : "";
    }

    /// <summary>
    /// The system's keyboard and input methods are on while a node takes text, and its pointer looks as what lies under it wants.
    /// </summary>
    /// <param name="now">Where the window stands.</param>
    public void Follow(SKRectI now)
    {
        app.Input.WindowWidth = now.Width;
        // An unmoved window needs no search, as the mouse's own events keep the pointer true.
        if (place != now) FindPointer(now);
        place = now;
        FollowPointer();
        if (app.Input.Focus is { } field) FollowField(field);
        if (focus == app.Input.Focus) return;
        focus = app.Input.Focus;
        if (focus == null) SDL_StopTextInput(window);
        else SDL_StartTextInput(window);
    }

    /// <summary>An input method shows its choices below the field, also when that moves.</summary>
    void FollowField(Node field)
    {
        var scale = Size().Width / app.Width;
        var bounds = app.Do(() => field.Bounds);
        var area = new SDL_Rect
        {
            x = (int)(bounds.Left * scale),
            y = (int)((bounds.Top + app.Headroom) * scale),
            w = (int)(bounds.Width * scale),
            h = (int)(bounds.Height * scale),
        };
        // Follow comes here at every drawn frame while a field has the focus, so SDL is told only
        // of a change.
        if ((area.x, area.y, area.w, area.h) == (fieldArea.x, fieldArea.y, fieldArea.w, fieldArea.h)) return;
        fieldArea = area;
        SDL_SetTextInputArea(window, &area, 0);
    }

    /// <summary>The window has moved or grown under a mouse that rests, and so tells nothing.</summary>
    void FindPointer(SKRectI now)
    {
        if (app.Input.Pointer.At == null) return;
        float x, y;
        SDL_GetGlobalMouseState(&x, &y);
        // The mouse is asked for in desktop coordinates, as the window's place is: at 340, 170
        // over a window at 100, 50 it stands at 240, 120 within. Outside the window the App has no
        // pointer.
        app.Input.Point(now.Contains((int)x, (int)y) ? InWindow(x - now.Left, y - now.Top) : null);
    }

    void FollowPointer()
    {
        if (cursor == app.Input.Pointer.Cursor) return;
        cursor = app.Input.Pointer.Cursor;
        if (!cursors.TryGetValue(cursor, out var known)) cursors[cursor] = known = (nint)SDL_CreateSystemCursor(LookOf(cursor));
        SDL_SetCursor((SDL_Cursor*)known);
    }

    static SDL_SystemCursor LookOf(Cursor cursor) => cursor switch
    {
        Cursor.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
        Cursor.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
        Cursor.Sideways => SDL_SystemCursor.SDL_SYSTEM_CURSOR_EW_RESIZE,
        _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
    };

    /// <summary>The right button is a second finger, which takes back what the first one holds. Alone it presses nothing.</summary>
    static int? TouchOf(in SDL_MouseButtonEvent button) => button.Button switch
    {
        SDLButton.SDL_BUTTON_LEFT => 0,
        SDLButton.SDL_BUTTON_RIGHT => 1,
        _ => null,
    };

    /// <summary>
    /// Takes the lowest free number, or adds one: with slots 0 and 2 in use the next finger is 1,
    /// with 0 to 2 in use it is 3.
    /// </summary>
    int Begin(SDL_FingerID finger)
    {
        var free = fingers.IndexOf(null);
        if (free < 0)
        {
            free = fingers.Count;
            fingers.Add(null);
        }
        fingers[free] = finger;
        return free;
    }

    /// <summary>
    /// Mouse events count in window units and must first become shares; SDL tells fingers in shares
    /// already. In a window of 1280 by 720, the point 320, 180 becomes 0.25, 0.25, and so a quarter
    /// of the canvas's width and three quarters of its height.
    /// </summary>
    Vector2 InWindow(float x, float y)
    {
        var (width, height) = Size();
        return OfWindow(x / width, y / height);
    }

    /// <summary>From shares of the window, y down, to the canvas, y up.</summary>
    Vector2 OfWindow(float x, float y) => new(x * app.Width, (1 - y) * app.WindowHeight);

    (int Width, int Height) Size()
    {
        // These are window units, as in mouse events, not pixels; on a dense screen the two
        // differ.
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        return (width, height);
    }
}
