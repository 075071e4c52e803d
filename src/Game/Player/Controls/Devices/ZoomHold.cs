namespace Korvath;

/// <summary>The held key or trigger that raises the sights. Once lowered by the game it must be pressed anew, unless the game gives it back, as after a run, a reload or a change of weapons.</summary>
internal class ZoomHold(PlayerInputController.KeyboardInputs keys, FP_Button zoomButton)
{
    private bool _isSilenced;
    private bool _wasTaken;

    public bool IsOn
    {
        get
        {
            if (!IsHeld)
                _isSilenced = false;
            return IsHeld && !_isSilenced;
        }
    }

    private bool IsHeld => IsHeldSince(int.MinValue);

    /// <summary>Only while the button on the screen could be pressed too, and if the key hasn't been held since before that frame.</summary>
    public bool IsHeldSince(int frame) => CharacterKeys.IsAnyHeld(keys.ZoomKey, frame) && zoomButton.IsUsable;

    public void Silence(bool isByButton)
    {
        if (IsHeld)
            _isSilenced = _wasTaken = true;
        else if (isByButton)
            _wasTaken = false;
    }

    /// <summary>It counts again if it is still held.</summary>
    public void Wake() => _isSilenced = false;

    /// <summary>False if it wasn't a key that had raised the sights.</summary>
    public bool TryGiveBack()
    {
        if (!_wasTaken)
            return false;
        _isSilenced = _wasTaken = false;
        return true;
    }
}
